/*
 * Layers a red disc of radius 138 on a white one of 150, which leaves a white rim of 12. The
 * yellow stalks mirror each other about x 320, for example 258 with 382. Coordinates fit 640 by
 * 480, with no view box passed.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryAsean: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#0039a6" />
      <circle cx="320" cy="240" r="150" fill="#fff" />
      <circle cx="320" cy="240" r="138" fill="#ed2939" />
      <path
        d="M258 152q44 88 0 176M276 148q34 92 0 184M293 146q22 94 0 188M308 145q8 95 0 190M382 152q-44 88 0 176M364 148q-34 92 0 184M347 146q-22 94 0 188M332 145q-8 95 0 190"
        fill="none"
        stroke="#f9e300"
        strokeWidth="9"
        strokeLinecap="round"
      />
    </>,
  );
