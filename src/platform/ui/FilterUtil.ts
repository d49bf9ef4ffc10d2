import { ColorMatrixFilter, defaultFilterVert, Filter, GlProgram, UniformGroup } from 'pixi.js';

let gray: ColorMatrixFilter | undefined;
const glows = new Map<number, Filter>();

const fragment = `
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

/** Filters for a view's `filters`. Each is made once: many views can share one. */
export const FilterUtil = {
  /** Without colour: what can't be used. */
  FILTER_GRAY(): Filter {
    if (!gray) {
      gray = new ColorMatrixFilter();
      gray.desaturate();
    }
    return gray;
  },

  /** A shine round the edges. */
  glow(color = 0xffd76a): Filter {
    let filter = glows.get(color);
    if (!filter) {
      const rgb = new Float32Array(
        [(color >> 16) & 255, (color >> 8) & 255, color & 255].map((part) => part / 255),
      );
      filter = new Filter({
        glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment, name: 'glow' }),
        resources: { glowUniforms: new UniformGroup({ uColor: { value: rgb, type: 'vec3<f32>' } }) },
        padding: 10,
      });
      glows.set(color, filter);
    }
    return filter;
  },
};
