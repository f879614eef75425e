import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

const STRAND = "M12.5 6.5 17.8 9.5V16.3a5.3 5.3 0 0 1-8 4.6";

export const Chatgpt: IconComponent = (props) =>
  renderIcon(
    props,
    <g stroke="currentcolor" strokeWidth="1.8" strokeLinejoin="round">
      {[0, 60, 120, 180, 240, 300].map((angle) => (
        <path key={angle} d={STRAND} transform={`rotate(${angle} 12.5 12.5)`} />
      ))}
    </g>,
    { viewBox: "0 0 25 25" },
  );
