import { Text } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { Avatar } from "./Avatar";
import styles from "./People.module.css";

/** The avatar is made from `name`; `label` replaces the text beside it. */
export function DisplayTeam({ name, label = name }: { name: string; label?: string }) {
  return (
    <div className={styles.team}>
      <Avatar type="text" text={name} size="xs" shape="rounded-square" aria-hidden="true" />
      <Text as="div" size="sm" className={styles.team__name}>
        <OverflowTooltipText text={label} tooltip={{ placement: "top" }} />
      </Text>
    </div>
  );
}
