import {
  CanvasBitmapTextPipe,
  CanvasFilterSystem,
  CanvasGraphicsContextSystem,
  CanvasGraphicsPipe,
  CanvasNineSliceSpritePipe,
  CanvasRendererTextSystem,
  CanvasTilingSpritePipe,
  extensions,
} from 'pixi.js';

/** What the renderer for pages without WebGL draws with. The release leaves it out of pixi's start. */
extensions.add(
  CanvasBitmapTextPipe,
  CanvasFilterSystem,
  CanvasGraphicsContextSystem,
  CanvasGraphicsPipe,
  CanvasNineSliceSpritePipe,
  CanvasRendererTextSystem,
  CanvasTilingSpritePipe,
);
