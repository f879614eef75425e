// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The second band has no fill and so is black. On the top edge it leaves white rims of about 37
 * and 39.
 */
export const CountryTt: IconComponent = (props) =>
  renderFlag(props, <><path fill="#D80027" d="M0 85.337h512v341.326H0z"/><path fill="#FFF" d="m6.066 85.337 207.961 212.636 131.584 128.69h160.323L297.973 214.027 166.389 85.337z"/><path d="M43.364 85.337 384.69 426.663h83.946L127.31 85.337z"/></>, "0 85.333 512 341.333");
