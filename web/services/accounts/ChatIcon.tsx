import type { IconComponent } from "@/icons/icon-component";
import { renderFilled } from "@/icons/render-icon";

/** The chat product's speech bubble as an outline, for places without colour. */
export const ChatIcon: IconComponent = (props) =>
  renderFilled(
    props,
    "M6 3h12a4 4 0 0 1 4 4v7a4 4 0 0 1-4 4h-2.6l-2.6 2.7a1.1 1.1 0 0 1-1.6 0L8.6 18H6a4 4 0 0 1-4-4V7a4 4 0 0 1 4-4zM6 5a2 2 0 0 0-2 2v7a2 2 0 0 0 2 2h3.5l2.5 2.6 2.5-2.6H18a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2z",
  );
