// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Same tray as FileDownload, but the arrow's head and shaft meet at (12, 3).
 */
export const FileUpload: IconComponent = (props) =>
  renderOutline(props, "M12 3v12M17 8l-5-5l-5 5M21 15v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-4");
