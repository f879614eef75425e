/*
 * Renders one source of an answer as a row with an icon and a name. Its type and whether it has a
 * URL decide between a link, a button that asks the parent for a preview, and plain content. A
 * tooltip on the first two tells what a click will do.
 */
import { useParams } from "react-router";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { World } from "@/icons/lib/World";
import { KnowledgeSourceIcon } from "@/knowledge/sources/KnowledgeSourceIcon";
import type { DecisionLogSource } from "@/services/ai-agents/decision-log/decision-log.types";
import { getAnswerSourceUrl } from "@/services/knowledge/knowledge-paths";
import styles from "./AnswerDetails.module.css";

/**
 * The opener is the button that was clicked, so the receiver knows which element the preview came
 * from.
 */
export type OpenSourcePreview = (source: DecisionLogSource, opener: HTMLElement) => void;

interface PlaygroundAnswerSourceItemProps {
  source: DecisionLogSource;
  onPreview: OpenSourcePreview;
}

/** A source of an answer. A website opens in a new tab, and what the agent has learned in a preview. */
export function PlaygroundAnswerSourceItem({ source, onPreview }: PlaygroundAnswerSourceItemProps) {
  const { type, name, fileType } = source;
  // The agent id comes from the route and not from a prop, so it is undefined under a route
  // without that parameter.
  const url = getAnswerSourceUrl(source, useParams().agentId);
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
  // Without a URL the row can't be clicked and gets no tooltip. For types other than web, the URL
  // matters only for this check: the button doesn't navigate to it, but calls onPreview.
  if (!url) return <div className={styles.source}>{content}</div>;
  return (
    <Tooltip
      kind="invert"
      portal
      placement="left"
      triggerRenderer={
        type === "web" ? (
          <a href={url} target="_blank" rel="noopener noreferrer" className={styles.source}>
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
      {type === "web" ? "Open source in new tab" : "View source"}
    </Tooltip>
  );
}
