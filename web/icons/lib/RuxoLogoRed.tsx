/*
 * Returns its own svg instead of using a render helper. The props are spread last, so a caller's
 * width or height replaces the default 40.
 */
import type { IconComponent } from "../icon-component";

export const RuxoLogoRed: IconComponent = (props) => (
  <svg viewBox="0 0 40 40" fill="none" xmlns="http://www.w3.org/2000/svg" width="40" height="40" {...props}>
    <rect width="40" height="40" rx="9" fill="#FF0000" />
    <path
      d="M12.5 21.7V28.4M12.5 11.6H21.5a5.3 5.3 0 0 1 0 10.6H12.5ZM22.7 22.2 28 28.4"
      stroke="#FCFCF7"
      strokeWidth="5.6"
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </svg>
);
