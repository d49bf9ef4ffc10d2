/** A stage without a browser: real display tree, layout, events and pictures of a frame. */
import './pixiNode';
import { CanvasRenderer, Container, type FederatedPointerEvent, updateRenderGroupTransforms } from 'pixi.js';
import { FrameQueue } from '#platform/ui/FrameQueue';
import { guardTaps } from '#platform/ui/touch';
