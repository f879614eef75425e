import { Icon } from "@/design-system/icon/Icon";
import { Sparkles } from "@/icons/lib/Sparkles";
import styles from "./messages.module.css";

/** The skill builder's avatar, in the column beside its messages. Without it the column stays empty. */
export function BuilderAvatar({ isShown = true }: { isShown?: boolean }) {
  return (
    <span className={styles.avatar} data-shown={isShown}>
      {isShown && <Icon source={Sparkles} size="small" aria-label="Skill builder" />}
    </span>
  );
}
