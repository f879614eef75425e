// Written by scripts/icons.mjs.
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The blue fill sits on the path itself, so a fill inherited from the surrounding svg does not
 * recolour this icon.
 */
export const Webflow: IconComponent = (props) =>
  renderIcon(props, <path d="M22 5.762l-6.382 12.475H9.624l2.671-5.17h-.12C9.972 15.928 6.684 17.811 2 18.238v-5.098s2.997-.177 4.758-2.029H2V5.762h5.348v4.398l.12-.001l2.185-4.397h4.045v4.37h.12l2.267-4.37H22Z" fill="#146EF5" fillRule="evenodd" />);
