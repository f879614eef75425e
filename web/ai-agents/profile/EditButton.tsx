import { Button } from "@/design-system/button/Button";
import { Edit } from "@/icons/lib/Edit";
import styles from "./ProfileField.module.css";

interface EditButtonProps {
  label: string;
  disabled: boolean;
  onClick: () => void;
}

/** Shows that a field can be edited. The field's own button is the one that the keyboard reaches. */
export const EditButton = ({ label, disabled, onClick }: EditButtonProps) => (
  <div className={styles.edit}>
    <Button
      kind="plain"
      size="xs"
      icon={Edit}
      aria-label={label}
      tabIndex={-1}
      disabled={disabled}
      tooltipContent={!disabled && label}
      tooltipProps={{ placement: "top" }}
      onClick={onClick}
    />
  </div>
);
