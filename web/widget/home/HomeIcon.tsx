/*
 * Draws the outline of a house with the shared outline renderer.
 */
import type { IconComponent } from "@/icons/icon-component";
import { renderOutline } from "@/icons/render-icon";

export const HomeIcon: IconComponent = (props) =>
  renderOutline(props, "M3.5 10.4 12 3.2l8.5 7.2V19a2 2 0 0 1-2 2H15v-6H9v6H5.5a2 2 0 0 1-2-2Z");
