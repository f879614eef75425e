// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One closed path follows the edge of the letter and then goes round the disc, so the letter is
 * simply left unpainted and needs no second shape or fill rule to cut it out.
 */
export const Facebook: IconComponent = (props) =>
  renderFilled(props, "M9.584 21.742v-6.65H7.522v-3.056h2.062v-1.317c0-3.404 1.54-4.982 4.882-4.982c.334 0 .796 .035 1.223 .086a7.233 7.233 0 0 1 .951 .163v2.771a7.186 7.186 0 0 0-.544-.03a22.338 22.338 0 0 0-.611-.007c-.589 0-1.049 .08-1.396 .258a1.405 1.405 0 0 0-.566 .518c-.215 .35-.312 .829-.312 1.46v1.081h3.266l-.322 1.753l-.239 1.303h-2.705v6.871C18.163 21.365 22 17.149 22 12.037c0-5.522-4.478-10-10-10s-10 4.478-10 10c0 4.69 3.228 8.625 7.584 9.706Z");
