import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { safeLink } from "@/foundation/links/safe-link";
import { Book } from "@/icons/lib/Book";
import { FiletypeTxt } from "@/icons/lib/FiletypeTxt";
import { World } from "@/icons/lib/World";
import type { ReplySource } from "@/services/copilot/reply-suggestions.types";
import styles from "./SourcesList.module.css";

const ICONS = { URL: World, FILE: FiletypeTxt, ARTICLE: Book, QUESTION_ANSWER: Book };

interface SourcesListProps {
  sources: readonly ReplySource[];
  size?: "xs" | "sm";
  onSourceClick?: () => void;
  forceClose?: boolean;
  /** Otherwise only a click opens the list. */
  openOnHover?: boolean;
}

/** What a suggestion or an answer is based on. */
export function SourcesList({
  sources,
  size = "sm",
  onSourceClick,
  forceClose = false,
  openOnHover = true,
}: SourcesListProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Tooltip
      portal
      placement="top-end"
      triggerOnHover={openOnHover}
      hoverOffDelay={200}
      isVisible={isOpen && !forceClose}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={
        <Button kind="plain" size={size} icon={Book} onClick={() => setIsOpen(true)}>
          {sources.length === 1 ? "1 source" : `${sources.length} sources`}
        </Button>
      }
    >
      <ul className={styles.list} aria-label="Sources">
        {sources.map(({ id, type, name, url }) => (
          <li key={id} className={styles.source}>
            <Icon source={ICONS[type]} size="small" />
            {safeLink(url) ? (
              <a href={url} title={url} target="_blank" rel="noopener noreferrer" onClick={onSourceClick}>
                {name}
              </a>
            ) : (
              name
            )}
          </li>
        ))}
      </ul>
    </Tooltip>
  );
}
