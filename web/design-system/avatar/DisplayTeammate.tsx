/*
 * Shows a teammate's avatar beside the name and, if there is one, the e-mail.
 */
import { Text, type TextSize } from "../text/Text";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { Avatar } from "./Avatar";
import styles from "./People.module.css";

interface DisplayTeammateProps {
  name: string;
  email?: string;
  /** The URL of the image. */
  avatar?: string;
  /** Everything in one low row; on when there is no e-mail. */
  compact?: boolean;
  /**
   * The name is bold at "md" only, which is also the default.
   */
  nameSize?: TextSize;
}

/**
 * `compact` follows the e-mail unless set, and setting it doesn't hide the e-mail. The avatar is
 * hidden from screen readers because the name stands beside it. A picture that fails shows the
 * person icon, not the initial.
 */
export function DisplayTeammate({ name, email, avatar, compact = !email, nameSize = "md" }: DisplayTeammateProps) {
  return (
    <div className={styles[compact ? "teammate--compact" : "teammate"]}>
      <Avatar
        type={avatar ? "image" : "text"}
        src={avatar}
        text={name}
        size={compact ? "xs" : "sm"}
        aria-hidden="true"
      />
      <div className={styles.teammate__texts}>
        <Text as="div" size={nameSize} bold={nameSize === "md"}>
          <OverflowTooltipText text={name} tooltip={{ placement: "top" }} />
        </Text>
        {email && (
          <Text as="div" size="sm" customColor="var(--content-basic-secondary)">
            <OverflowTooltipText text={email} tooltip={{ placement: "top" }} />
          </Text>
        )}
      </div>
    </div>
  );
}
