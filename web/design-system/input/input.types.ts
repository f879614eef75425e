/*
 * Defines the sizes and the icon that a text field accepts.
 */
import type { IconComponent } from "@/icons/icon-component";

export type InputSize = "xs" | "sm-inline" | "sm" | "md" | "lg";

export interface InputIcon {
  source: IconComponent;
  place: "left";
}
