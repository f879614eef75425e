/**
 * The looks and sizes a button can have, as types without runtime code.
 */
export type ButtonKind =
  | "primary"
  | "secondary"
  | "basic"
  | "destructive"
  | "destructive-outline"
  | "float"
  | "highlight"
  | "plain"
  | "text"
  | "link"
  | "link-light"
  | "link-inverted";

export type ButtonSize = "2xs" | "xs" | "xs-tall-icon" | "sm" | "md" | "lg";
