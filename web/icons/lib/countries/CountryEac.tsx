/*
 * Draws horizontal stripes across a blue field, then a ringed disc with a green outlined shape on
 * top.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The stripes run without gaps from y=144 to 336, centred on 240 like the circles. The white
 * circle's radius is 14 units larger than the blue one's, which leaves a white ring.
 */
export const CountryEac: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#1f4fa3" />
      <path d="M0 144h640v32H0zM0 304h640v32H0z" fill="#fff" />
      <path d="M0 176h640v32H0z" fill="#111" />
      <path d="M0 208h640v32H0z" fill="#fc0" />
      <path d="M0 240h640v32H0z" fill="#d21034" />
      <path d="M0 272h640v32H0z" fill="#009543" />
      <circle cx="320" cy="240" r="122" fill="#fff" />
      <circle cx="320" cy="240" r="108" fill="#1f4fa3" />
      <path
        d="M290 164h56l30 46 8 30-34 30-8 46-24 16-18-40-8-40-36-8-12-34z"
        fill="#009543"
        stroke="#fff"
        strokeWidth="6"
      />
    </>,
  );
