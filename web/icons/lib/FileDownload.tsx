// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The arrow tip at (12, 15) is level with the tray's ends; the floor is at y 21.
 */
export const FileDownload: IconComponent = (props) =>
  renderOutline(props, "M12 15V3M21 15v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-4M7 10l5 5l5-5");
