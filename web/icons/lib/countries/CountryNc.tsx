// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryNc: IconComponent = (props) =>
  renderFlag(props, <><path fill="#009543" d="M0 234.8h513V342H0V234.8z"/><path fill="#ED4135" d="M0 105.8h513v129.3H0V105.8z"/><path fill="#0035AD" d="M0 0h513v106.8H0V0z"/><circle fill="#FAE600" stroke="#000" strokeWidth="5.3" cx="192.4" cy="171" r="126.1"/><path d="m246.8 284.1-25.5 9.6-28.9 3.4-30.3-1.9-28.8-12.4s22.9-23.5 32.6-26.9c6.9-2.4 18-3 18-3V97.8l-.2-52.9h13.5l-.4 54.1v153.7s12.3 1 17.7 3.3c9 3.8 32.3 28.1 32.3 28.1z"/><path d="m168.3 80.8 39.5-19.7 5.1 10.3-39.5 19.7-5.1-10.3z"/><ellipse cx="190.6" cy="224.8" rx="13.5" ry="21.2"/><circle cx="190.3" cy="114.9" r="16.8"/><ellipse cx="191.1" cy="169.2" rx="16" ry="9.7"/><path d="M171.4 146.7h37.7v8h-37.7zM171.4 182.7h37.7v8h-37.7z"/><g fill="none" stroke="#000" strokeWidth="10" strokeMiterlimit="10"><path d="M163.4 112.2s.8 26.8 27.3 26.8 26.5-26.8 26.5-26.8"/><path d="M163.4 224.8s1.9-26.6 27.3-26.6 26.5 26.6 26.5 26.6"/></g></>, "0 0 513 342");
