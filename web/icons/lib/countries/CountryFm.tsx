// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Draws four white stars around the centre of a blue field as one path. Each is turned so that one
 * point faces outward: up for the top star, down for the bottom one.
 */
export const CountryFm: IconComponent = (props) =>
  renderFlag(props, <><path fill="#338AF3" d="M0 0h513v342H0z"/><g fill="#FFF"><path d="m256 37.9 10.1 31.2H299l-26.6 19.3 10.2 31.2-26.6-19.3-26.6 19.3 10.2-31.2L213 69.1h32.9zM123.2 170.7l31.2-10.2v-32.8l19.3 26.6 31.2-10.2-19.3 26.6 19.3 26.5-31.2-10.1-19.3 26.5v-32.8zM256 303.5l-10.1-31.2H213l26.6-19.3-10.2-31.3L256 241l26.6-19.3-10.2 31.3 26.6 19.3h-32.9zM388.8 170.7l-31.2 10.1v32.8l-19.3-26.5-31.2 10.1 19.3-26.5-19.3-26.6 31.2 10.2 19.3-26.6v32.8z"/></g></>, "0 0 513 342");
