/*
 * Draws one option as a picture, taken from its avatar or icon, followed by its name. The avatar's
 * size follows the trigger's, whatever size the option itself asks for, and its initial comes from
 * the name unless the option brings its own text.
 */
import { Avatar, type AvatarSize } from "../avatar/Avatar";
import { Icon } from "../icon/Icon";
import styles from "./PickerTriggerItem.module.css";
import type { PickerOption, PickerSize } from "./picker.types";

const AVATAR_SIZES: Record<PickerSize, AvatarSize> = {
  large: "xs",
  medium: "2xs",
  compact: "3xs",
  xcompact: "3xs",
  "2xcompact": "3xs",
};

interface PickerTriggerItemProps {
  option: PickerOption;
  size: PickerSize;
  /** Leaves only the image. */
  hideName?: boolean;
}

/** A chosen option as the trigger shows it. */
export function PickerTriggerItem({ option, size, hideName = false }: PickerTriggerItemProps) {
  const { icon, avatar, name } = option;
  // Without a name and a picture, only an empty span would be left.
  if (hideName && !icon && !avatar) return null;
  return (
    <span className={styles["picker-trigger-item"]}>
      {avatar && (
        <Avatar
          text={name}
          {...avatar}
          size={AVATAR_SIZES[size]}
          alt=""
          className={styles["picker-trigger-item__picture"]}
        />
      )}
      {icon && <Icon source={icon} size="small" className={styles["picker-trigger-item__picture"]} />}
      {!hideName && <span className={styles["picker-trigger-item__name"]}>{name}</span>}
    </span>
  );
}
