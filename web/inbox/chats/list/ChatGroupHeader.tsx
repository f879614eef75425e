/*
 * Renders the header of one group in the chat list: its label and count, and the controls that act
 * on the group. The title is either the content of a button that folds the group or plain text,
 * depending on whether a toggle handler is passed. The team filter depends on the group's type
 * alone and stays while the group is folded, whereas the sort order shows only with unfolded rows.
 */
import { classNames } from "@/design-system/class-names";
import focusRing from "@/design-system/focus/focus-ring.module.css";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChatType } from "@/services/agent-chat/chat.types";
import { getViewOfChatType } from "@/services/agent-chat/chats/chat-type-view";
import styles from "./ChatGroupHeader.module.css";
import { SortOrderToggle } from "./SortOrderToggle";
import { TeamFilter } from "./TeamFilter";
import type { ChatListGroup } from "./use-chat-list-groups";

interface ChatGroupHeaderProps {
  group: ChatListGroup;
  /**
   * Also true for a group without a toggle, since ChatList counts a single list as unfolded; its
   * sort button depends on that.
   */
  isUnfolded: boolean;
  /** Left out where the group is the whole list. */
  onToggle?: () => void;
}

export function ChatGroupHeader({ group, isUnfolded, onToggle }: ChatGroupHeaderProps) {
  // Built ahead of the markup because the button and the plain div below share it.
  const title = (
    <>
      <Text size="sm" bold>
        {group.label}
      </Text>
      <Text size="sm" className={styles.count}>
        {group.count}
      </Text>
    </>
  );
  return (
    <div className={styles.header}>
      {onToggle ? (
        <button
          type="button"
          className={classNames(styles.toggle, focusRing.inside)}
          aria-expanded={isUnfolded}
          onClick={onToggle}
        >
          <Icon source={ChevronDown} size="small" className={styles.chevron} />
          {title}
        </button>
      ) : (
        <div className={styles.title}>{title}</div>
      )}
      {group.chatType === ChatType.Other && (
        <div className={styles.filter}>
          <TeamFilter />
        </div>
      )}
      {isUnfolded && (
        <div className={styles.tools}>
          <SortOrderToggle view={getViewOfChatType(group.chatType)} />
        </div>
      )}
    </div>
  );
}
