// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryMv: IconComponent = (props) =>
  renderFlag(props, <><path fill="#007E3A" stroke="#D21034" strokeWidth="120" d="M60 60h600v360H60z"/><circle fill="#FFF" cx="390" cy="240" r="80"/><circle fill="#007E3A" cx="420" cy="240" r="80"/></>, "0 0 720 480");
