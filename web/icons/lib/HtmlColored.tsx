/*
 * Draws a shield with a 5 on it and the letters HTML above, on a 16 by 16 grid. The letters take a
 * CSS variable with black as the fallback, so they can follow a theme while the shield colours
 * stay fixed.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const HtmlColored: IconComponent = (props) =>
  renderIcon(
    props,
    <>
      <path
        d="M3.4 0h.9v.9h.8V0H6v2.6h-.9v-.9h-.8v.9h-.9zM6.4 0h2.3v.9H8v1.7h-.9V.9h-.7zM9.1 0h.9l.55.9.55-.9h.9v2.6h-.85V1.3l-.6.9-.6-.9v1.3H9.1zM12.4 0h.9v1.7h1.2v.9h-2.1z"
        fill="var(--content-basic-primary, #000000)"
      />
      <path d="M2.4 3.4h11.2l-1 11.3L8 16l-4.6-1.3z" fill="#E44D26" />
      <path d="M8 4.3v10.7l3.7-1.05.85-9.65z" fill="#F16529" />
      <path d="M8 5.7H4.5l.36 4.2H8V8.5H6.14L6.02 7.1H8zM8 11.95l-1.6-.43-.1-1.15H4.9l.2 2.22L8 13.4z" fill="#EBEBEB" />
      <path d="M8 5.7v1.4h3.38l.12-1.4zM8 8.5v1.4h1.72l-.16 1.62-1.56.43v1.45l2.9-.81.4-4.09z" fill="white" />
    </>,
    { viewBox: "0 0 16 16", takesTitle: true },
  );
