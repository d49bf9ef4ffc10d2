/*
 * Builds two pixi filters on demand, one that drains colour and one that adds a glow, and keeps
 * them for reuse. Each pairs pixi's default vertex shader with a fragment shader held here as
 * text. Glows are kept by colour number, so a change to a returned filter shows on every view that
 * wears it.
 */
import { defaultFilterVert, Filter, GlProgram, UniformGroup } from 'pixi.js';

let gray: Filter | undefined;
const glows = new Map<number, Filter>();

const withoutColour = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;

void main(void) {
  vec4 own = texture(uTexture, vTextureCoord);
  finalColor = vec4(vec3((own.r + own.g + own.b) / 3.0), own.a);
}`;

/**
 * Samples alpha in 12 directions, 30 degrees apart, at 3, 6 and 9 pixels, nearer rings weighing
 * more. The weights add up to 22, so dividing by 14 reaches full light before all samples are
 * opaque. Opaque pixels get none.
 */
const shining = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform highp vec4 uInputSize;
uniform vec4 uInputClamp;
uniform vec3 uColor;

void main(void) {
  vec4 own = texture(uTexture, vTextureCoord);
  float light = 0.0;
  for (int ring = 1; ring <= 3; ring++) {
    for (int i = 0; i < 12; i++) {
      float angle = float(i) * 0.5235988;
      vec2 at = vTextureCoord + vec2(cos(angle), sin(angle)) * float(ring) * 3.0 * uInputSize.zw;
      light += texture(uTexture, clamp(at, uInputClamp.xy, uInputClamp.zw)).a / float(ring);
    }
  }
  light = min(light / 14.0, 1.0) * (1.0 - own.a);
  finalColor = own + vec4(uColor * light, light);
}`;

const programOf = (name: string, fragment: string): GlProgram =>
  GlProgram.from({ vertex: defaultFilterVert, fragment, name });

/** Filters for a view's `filters`. Each is made once: many views can share one. */
export const FilterUtil = {
  /** Without colour: what can't be used. */
  FILTER_GRAY(): Filter {
    gray ??= new Filter({ glProgram: programOf('gray', withoutColour) });
    return gray;
  },

  /** A shine round the edges. */
  glow(color = 0xffd76a): Filter {
    let filter = glows.get(color);
    if (!filter) {
      // 0xffd76a gives 255, 215, 106, so about 1, 0.84, 0.42.
      const rgb = new Float32Array(
        [(color >> 16) & 255, (color >> 8) & 255, color & 255].map((part) => part / 255),
      );
      // The padding leaves room for the farthest samples, 9 pixels out.
      filter = new Filter({
        glProgram: programOf('glow', shining),
        resources: { glowUniforms: new UniformGroup({ uColor: { value: rgb, type: 'vec3<f32>' } }) },
        padding: 10,
      });
      glows.set(color, filter);
    }
    return filter;
  },
};
