/*
 * Looks up an account by id and shows its avatar and name, with a placeholder of fixed size while
 * loading. A missing or nameless account ends as "Unknown", so callers needn't handle that case.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { accountQuery } from "@/services/accounts/accounts.get";
import styles from "./Author.module.css";

interface AuthorProps {
  /** An account id. */
  createdBy?: string;
  /** Shows the e-mail address on hover and keyboard focus. */
  withTooltip?: boolean;
  /**
   * Has an effect only together with `withTooltip`.
   */
  hoverDelay?: number;
  /**
   * Limits avatar and name together, since it is set on the element around both.
   */
  maxWidth?: number;
  truncate?: boolean;
}

const UNKNOWN = "Unknown";

/** The teammate who added a source. */
export function Author({ createdBy, withTooltip = false, hoverDelay = 300, maxWidth, truncate = true }: AuthorProps) {
  // Hooks can't be called conditionally, so a missing id turns the query off instead.
  const { data, isLoading } = accountQuery.useQuery(createdBy, { enabled: createdBy !== undefined });
  if (isLoading) return <SkeletonText animated width={72} height={17} data-testid="author-loading-placeholder" />;
  // Needs both an id and a name that isn't empty. An account with an e-mail address but the name
  // "" therefore shows "Unknown" and gets no tooltip.
  const account = createdBy && data?.name ? data : null;
  const name = account?.name ?? UNKNOWN;
  // Without a picture, the avatar is made from the name, or from "Unknown".
  const avatarUrl = account?.properties.avatar_url;
  const text = <Text className={classNames(truncate && styles.name)}>{name}</Text>;
  return (
    <span className={styles.author} style={{ maxWidth }}>
      <Avatar
        size="3xs"
        role="img"
        aria-label="avatar"
        alt={name}
        {...(avatarUrl ? { type: "image", src: avatarUrl } : { type: "text", text: name })}
      />
      {withTooltip && account ? (
        <Tooltip
          kind="invert"
          placement="top"
          portal
          focusableTrigger
          hoverOnDelay={hoverDelay}
          triggerClassName={styles.trigger}
          triggerRenderer={text}
        >
          {account.email || UNKNOWN}
        </Tooltip>
      ) : (
        text
      )}
    </span>
  );
}
