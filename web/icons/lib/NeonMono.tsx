// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The inner subpath runs opposite to the outer one, which leaves it as a hole.
 */
export const NeonMono: IconComponent = (props) =>
  renderFilled(props, "M22 2V22l-7.804-6.704V22H2V2ZM4.452 19.573h7.292V9.969l7.804 6.837V4.433L4.452 4.428Z");
