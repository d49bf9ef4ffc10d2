import { dirname, resolve } from 'node:path';
import type { Plugin } from 'vite';

/** Files that pixi's own ones bring along, and the game never uses. */
const UNUSED = [
  // WebGPU, and uniforms in blocks.
  'WebGPURenderer',
  'GpuProgram',
  '.wgsl',
  'UboS',
  // Code made from texts: `pixi.js/unsafe-eval` takes its place.
  'GenerateShaderSyncCode',
  'generateUniformsSync.mjs',
  // Particles, meshes, fonts of distances, drawings in SVG, patterns.
  'ParticleBuffer',
  'generateParticleUpdatePolyfill',
  'GlMeshAdaptor',
  'SdfShader',
  'SVGParser',
  'parseSVGPath',
  'buildArcToSvg',
  'roundShape',
  'FillPattern',
  // Films, packed textures, sheets by pixi's own loader, files with pictures of the stage.
  'VideoSource',
  'glUploadCompressed',
  'spritesheetAsset',
  'ExtractSystem',
  // Names that older games know the tidying by, and pixi's greeting.
  'TextureGCSystem',
  'RenderableGCSystem',
  'HelloSystem',
];

/** What only the canvas renderer draws with: `platform/ui/canvasParts.ts` brings it. */
const SPARE = /\/Canvas(?!TextPipe)\w+(Pipe|System)\.mjs$|canvasUtils/;
const isStart = (file: string): boolean => /[\\/](init|getCanvasFillStyle)\.mjs$/.test(file);

/** Leads pixi's imports of what isn't needed to nothing. */
export const leanPixi: Plugin = {
  name: 'lean-pixi',
  apply: 'build',
  enforce: 'pre',
  resolveId(source, importer = '') {
    if (!/[\\/]pixi\.js[\\/]lib[\\/]/.test(importer)) return null;
    const isNeeded = !UNUSED.some((name) => source.includes(name));
    if (isNeeded && !(SPARE.test(source) && isStart(importer))) return null;
    return `${resolve(dirname(importer), source)}?unused`;
  },
  transform(code, id) {
    if (!id.endsWith('?unused')) return null;
    const names = /^export \{ (.*) \};$/m.exec(code)?.[1]?.split(', ') ?? [];
    const exported = names.map((name) => `Unused as ${name.replace(/.* as /, '')}`);
    return `class Unused { static extension = { type: [] }; static from() {} }\nexport { ${exported.join()} };`;
  },
};
