// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryNi: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><g fill="#0067c6"><path d="M0 0h513v114H0zM0 228h513v114H0z"/></g><circle fill="none" stroke="#FFDA44" strokeWidth="5" cx="256.5" cy="171" r="50"/><path fill="#0a47a5" d="M285.7 176.7h-58.4l-9.8 16.9h78z"/><path fill="#6fd8f3" d="m256.5 126.1-29.2 50.6h58.4z"/><path fill="#97c924" d="M221.7 186.4h69.6l-8-13.9h-53.6z"/><circle fill="red" cx="256.5" cy="161" r="5"/></>, "0 0 513 342");
