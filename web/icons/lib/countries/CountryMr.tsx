// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryMr: IconComponent = (props) =>
  renderFlag(props, <><path fill="#00a95c" d="M0 0h513v342H0z"/><path fill="#d01c1f" d="M0 0h513v46H0zM0 296h513v46H0z"/><path fill="gold" d="M256 213.9c-46 0-84.3-32.3-93.8-75.4-1.4 6.6-2.2 13.5-2.2 20.6 0 53 43 96 96 96s96-43 96-96c0-7.1-.8-13.9-2.2-20.6-9.5 43.1-47.8 75.4-93.8 75.4z"/><path fill="gold" d="m256 87 8.9 27.5h29l-23.4 17 8.9 27.5-23.4-17-23.4 17 8.9-27.5-23.4-17h29z"/></>, "0 0 513 342");
