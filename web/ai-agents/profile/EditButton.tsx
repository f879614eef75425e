import { Button } from "@/design-system/button/Button";
import { Edit } from "@/icons/lib/Edit";
import styles from "./ProfileField.module.css";

interface EditButtonProps {
  label: string;
  disabled: boolean;
  /** The pointer is over the field that the button belongs to. */
  isHovered: boolean;
  onClick: () => void;
}

/** Shows that a field can be edited. The field itself is what the keyboard reaches. */
export const EditButton = ({ label, disabled, isHovered, onClick }: EditButtonProps) => (
  <Button
    kind="plain"
    size="xs"
    icon={Edit}
    aria-label={label}
    tabIndex={-1}
    disabled={disabled}
    tooltipContent={!disabled && label}
    tooltipProps={{ placement: "top" }}
    className={isHovered && !disabled ? styles["edit-button--hovered"] : undefined}
    onClick={(event) => {
      event.stopPropagation();
      onClick();
    }}
  />
);
