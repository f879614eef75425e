/*
 * Fills a flag with a notch cut into its right edge.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const KlaviyoMono: IconComponent = (props) => renderFilled(props, "M2 5h20l-4.2 7 4.2 7H2z");
