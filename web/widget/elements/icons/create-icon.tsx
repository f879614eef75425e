import type { SVGAttributes } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { renderOutline } from "@/icons/render-icon";

export interface WidgetIconProps extends SVGAttributes<Element> {
  size?: number | string;
}

/** Gives an icon of the application a size. It is decoration unless it gets an `aria-label`. */
export function fromAppIcon(Icon: IconComponent, defaultSize = 24) {
  return function WidgetIcon({ size = defaultSize, style, ...props }: WidgetIconProps) {
    return (
      <Icon
        width={size}
        height={size}
        aria-hidden={props["aria-label"] ? undefined : true}
        style={{ flexShrink: 0, ...style }}
        {...props}
      />
    );
  };
}

/** Makes an icon of one stroked path in a square view box of `size`. */
export function createIcon(path: string, size = 24) {
  return fromAppIcon((props) => renderOutline(props, path, { viewBox: `0 0 ${size} ${size}` }), size);
}
