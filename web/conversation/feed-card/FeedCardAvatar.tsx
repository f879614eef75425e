import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./FeedCard.module.css";

/** An icon in the place of an author's avatar. */
export function FeedCardAvatar({ icon }: { icon: IconComponent }) {
  return (
    <span className={styles.avatar}>
      <Icon source={icon} size="small" />
    </span>
  );
}
