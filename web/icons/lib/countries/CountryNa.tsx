// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryNa: IconComponent = (props) =>
  renderFlag(props, <><path fill="#009a44" d="M0 0h513v342H0z"/><path fill="#002f6c" d="M0 342V0h513"/><path fill="#FFF" d="M513 67V0H412.5L0 275v67h100.5z"/><path fill="#c8102e" d="M513 0v40.2L60.3 342H0v-40.2L452.7 0z"/><path fill="#ffcd00" d="m188.1 104.1-22.8 10.7 12.2 22.1-24.8-4.8-3.1 25-17.3-18.4-17.2 18.4-3.1-25-24.8 4.8 12.2-22.1-22.8-10.7 22.8-10.7-12.2-22.1L112 76l3.1-25 17.2 18.4L149.6 51l3.1 25 24.8-4.7-12.2 22.1z"/></>, "0 0 513 342");
