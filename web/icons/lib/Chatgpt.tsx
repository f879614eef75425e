/*
 * Draws one strand six times in 60-degree steps about (12.5, 12.5), the middle of the 25-unit
 * viewBox, so an edit to STRAND changes all six.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

const STRAND = "M12.5 8.8 18.2 12.1V18a4.4 4.4 0 0 1-8.3 2";

export const Chatgpt: IconComponent = (props) =>
  renderIcon(
    props,
    <g stroke="currentcolor" strokeWidth="1.5" strokeLinejoin="round">
      {[0, 60, 120, 180, 240, 300].map((angle) => (
        <path key={angle} d={STRAND} transform={`rotate(${angle} 12.5 12.5)`} />
      ))}
    </g>,
    { viewBox: "0 0 25 25" },
  );
