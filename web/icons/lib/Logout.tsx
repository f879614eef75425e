// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Logout: IconComponent = (props) =>
  renderFilled(props, "M11.25 20.25a.75 .75 0 0 1-.75 .75H4.5a.75 .75 0 0 1-.75-.75V3.75a.75 .75 0 0 1 .75-.75h6a.75 .75 0 0 1 0 1.5H5.25V19.5h5.25A.75 .75 0 0 1 11.25 20.25ZM21.531 11.469l-3.75-3.75A.75 .75 0 0 0 16.5 8.25v3H10.5a.75 .75 0 0 0 0 1.5h6v3a.75 .75 0 0 0 1.281 .531l3.75-3.75A.75 .75 0 0 0 21.531 11.469Z");
