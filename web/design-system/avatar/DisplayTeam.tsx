import { Text } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { Avatar } from "./Avatar";
import styles from "./People.module.css";

export function DisplayTeam({ name }: { name: string }) {
  return (
    <div className={styles.team}>
      <Avatar type="text" text={name} size="xs" shape="rounded-square" aria-hidden="true" />
      <Text as="div" size="sm" className={styles.team__name}>
        <OverflowTooltipText text={name} tooltip={{ placement: "top" }} />
      </Text>
    </div>
  );
}
