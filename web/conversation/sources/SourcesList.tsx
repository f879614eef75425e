/*
 * Shows a button with the number of sources, which opens a list of them in a tooltip. The open
 * state is kept here and handed to the tooltip, which reports back through `onOpen` and `onClose`;
 * `forceClose` overrides it from outside.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { countOf } from "@/foundation/format/numbers";
import type { IconComponent } from "@/icons/icon-component";
import { Book } from "@/icons/lib/Book";
import { FiletypeTxt } from "@/icons/lib/FiletypeTxt";
import { World } from "@/icons/lib/World";
import type { AnswerSource } from "@/services/knowledge/knowledge.types";
import { getAnswerSourceUrl } from "@/services/knowledge/knowledge-paths";
import styles from "./SourcesList.module.css";

/**
 * Typed as a full `Record`, so a new source type without an icon fails to compile.
 */
const ICONS: Record<AnswerSource["type"], IconComponent> = {
  web: World,
  webpage: World,
  file: FiletypeTxt,
  article: Book,
  question_answer: Book,
};

export interface ListedSource extends AnswerSource {
  /**
   * Serves as the key of the list item, so it has to be unique within one list.
   */
  id: string;
  name: string;
}

interface SourcesListProps {
  sources: readonly ListedSource[];
  size?: "xs" | "sm";
  /**
   * Called for sources that have a link; a source shown as plain text has nothing to click.
   */
  onSourceClick?: () => void;
  /**
   * Hides the list without changing the open state kept in this component.
   */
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
  // The button only ever sets this to true, so a second click on it doesn't close the list through
  // its own handler. Closing comes from the tooltip's `onClose`.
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
          {countOf(sources.length, "source")}
        </Button>
      }
    >
      <ul className={styles.list} aria-label="Sources">
        {sources.map((source) => {
          const { id, type, name, url } = source;
          // Decides between a link and the bare name. The tooltip title of the link shows the
          // source's own `url`, which is a separate value from `href`.
          const href = getAnswerSourceUrl(source);
          return (
            <li key={id} className={styles.source}>
              <Icon source={ICONS[type]} size="small" />
              {href ? (
                <a href={href} title={url} target="_blank" rel="noopener noreferrer" onClick={onSourceClick}>
                  {name}
                </a>
              ) : (
                name
              )}
            </li>
          );
        })}
      </ul>
    </Tooltip>
  );
}
