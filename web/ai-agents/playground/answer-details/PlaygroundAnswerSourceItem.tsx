import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { safeLink } from "@/foundation/links/safe-link";
import { World } from "@/icons/lib/World";
import { KnowledgeSourceIcon } from "@/knowledge/sources/KnowledgeSourceIcon";
import type { DecisionLogSource } from "@/services/ai-agents/decision-log.types";
import styles from "./AnswerDetails.module.css";

export type OpenSourcePreview = (source: DecisionLogSource, opener: HTMLElement) => void;

const isPreviewable = ({ type, sourceId, documentId }: DecisionLogSource): boolean =>
  Boolean(
    sourceId &&
      (type === "article" || type === "question_answer" || (documentId && (type === "file" || type === "webpage"))),
  );

interface PlaygroundAnswerSourceItemProps {
  source: DecisionLogSource;
  onPreview: OpenSourcePreview;
}

/** A source of an answer. A website opens in a new tab, and what the agent has learned in a preview. */
export function PlaygroundAnswerSourceItem({ source, onPreview }: PlaygroundAnswerSourceItemProps) {
  const { type, name, url, fileType } = source;
  const link = type === "web" ? safeLink(url) : null;
  const content = (
    <>
      {type === "web" ? (
        <Icon source={World} size="small" />
      ) : (
        <KnowledgeSourceIcon sourceType={type} name={name} fileType={fileType} size="small" />
      )}
      <Text as="span" size="sm" className={styles.source__name}>
        {name}
      </Text>
    </>
  );
  if (!link && !isPreviewable(source)) return <div className={styles.source}>{content}</div>;
  return (
    <Tooltip
      kind="invert"
      portal
      placement="left"
      triggerRenderer={
        link ? (
          <a href={link} target="_blank" rel="noopener noreferrer" className={styles.source}>
            {content}
          </a>
        ) : (
          <button
            type="button"
            className={styles.source}
            onClick={({ currentTarget }) => onPreview(source, currentTarget)}
          >
            {content}
          </button>
        )
      }
    >
      {link ? "Open source in new tab" : "View source"}
    </Tooltip>
  );
}
