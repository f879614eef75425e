/*
 * Draws one color of a palette as a button without text, so the name has to serve as its
 * accessible label and tooltip, while `aria-pressed` announces the selection.
 */
import type { CSSProperties } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./ColorSection.module.css";

interface SwatchProps {
  name: string;
  color: string;
  selected: boolean;
  onSelect: () => void;
}

export const Swatch = ({ name, color, selected, onSelect }: SwatchProps) => (
  <button
    type="button"
    aria-label={name}
    aria-pressed={selected}
    title={name}
    className={classNames(styles.swatch, selected && styles["swatch--selected"])}
    style={{ "--swatch-color": color } as CSSProperties}
    onClick={onSelect}
  />
);
