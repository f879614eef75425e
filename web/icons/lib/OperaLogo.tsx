/*
 * Fills a disc with an oval hole, using a red gradient that runs top to bottom. The gradient's id
 * and the url in the fill come from one hook-made value and must match.
 */
import type { IconComponent } from "../icon-component";
import { renderIcon, useDrawingId } from "../render-icon";

export const OperaLogo: IconComponent = (props) => {
  const id = `${useDrawingId()}-0`;
  return renderIcon(
    props,
    <>
      <linearGradient id={id} x2="0" y2="1">
        <stop stopColor="#FF1B2D" />
        <stop offset="1" stopColor="#A70014" />
      </linearGradient>
      <path d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zm0 2.8c2.5 0 4.2 3.2 4.2 7.2s-1.7 7.2-4.2 7.2S7.8 16 7.8 12 9.5 4.8 12 4.8z" fill={`url(#${id})`} fillRule="evenodd" />
    </>,
  );
};
