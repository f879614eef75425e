import type { ComponentType, SVGAttributes } from "react";

export interface IconProps extends SVGAttributes<Element> {
  title?: string;
  titleId?: string;
}

/** Renders one icon. The caller sets size, colour and label as attributes of its root element. */
export type IconComponent = ComponentType<IconProps>;
