export interface ZoomPan {
  /** 1 fits the image to the stage. */
  zoom: number;
  /** The offset from the center, in pixels. */
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

export const FITTED: ZoomPan = { zoom: 1, x: 0, y: 0 };
export const MAX_ZOOM = 5;

const limit = (value: number, most: number) => Math.min(most, Math.max(-most, value)) || 0;

/** Clamps the zoom to its range, and the pan so that no image edge moves inside the stage. */
export function clampZoomPan({ zoom, x, y }: ZoomPan, image: Size, stage: Size): ZoomPan {
  const kept = Math.min(MAX_ZOOM, Math.max(1, zoom));
  return {
    zoom: kept,
    x: limit(x, Math.max(0, (image.width * kept - stage.width) / 2)),
    y: limit(y, Math.max(0, (image.height * kept - stage.height) / 2)),
  };
}
