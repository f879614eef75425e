/*
 * Shows how many sources a suggestion has and lists them in a tooltip. The tooltip's own triggers
 * and the button's click set the same open state, which `forceClose` can override from outside.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Book } from "@/icons/lib/Book";
import { FiletypeTxt } from "@/icons/lib/FiletypeTxt";
import { World } from "@/icons/lib/World";
import type { ReplySource } from "@/services/copilot/reply-suggestions.types";
import styles from "./ReplySources.module.css";

/**
 * The lookup by `type` has no fallback, so a new source type needs an entry here.
 */
const ICONS = { URL: World, FILE: FiletypeTxt, ARTICLE: Book, QUESTION_ANSWER: Book };

interface ReplySourcesProps {
  sources: readonly ReplySource[];
  /**
   * Called only for sources rendered as links; a plain name has no click handler.
   */
  onSourceClick: () => void;
  /**
   * Hides the list without resetting `isOpen`. Unless `onClose` has run in the meantime, the list
   * shows again once this turns false.
   */
  forceClose?: boolean;
}

/** What a suggestion is based on. The list opens on hover, focus and click. */
export function ReplySources({ sources, onSourceClick, forceClose = false }: ReplySourcesProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Tooltip
      portal
      placement="top-end"
      triggerOnHover
      hoverOffDelay={200}
      isVisible={isOpen && !forceClose}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={
        <Button kind="plain" size="sm" icon={Book} onClick={() => setIsOpen(true)}>
          {sources.length === 1 ? "1 source" : `${sources.length} sources`}
        </Button>
      }
    >
      <ul className={styles.list} aria-label="Sources">
        {sources.map(({ id, type, name, url }) => (
          <li key={id} className={styles.source}>
            <Icon source={ICONS[type]} size="small" />
            {url && /^https?:\/\//i.test(url) ? (
              <a href={url} target="_blank" rel="noopener noreferrer" onClick={onSourceClick}>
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
