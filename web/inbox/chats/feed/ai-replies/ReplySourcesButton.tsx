/*
 * Shows a button that opens a menu of the sources behind an AI agent's reply. Opening moves the
 * status from closed to loading to open: the sources are fetched first, and the menu becomes
 * visible once they are stored. A failure is logged, raises a toast and returns the status to
 * closed, so the next click tries again. Fetched sources turn into menu options, and the parent is
 * told through a callback whether the button is in use.
 */
import { delay } from "es-toolkit";
import { useEffect, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { logError } from "@/foundation/observability/log-error";
import { Book } from "@/icons/lib/Book";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { KnowledgeSourceIcon } from "@/knowledge/sources/KnowledgeSourceIcon";
import { decisionLogSourcesQuery } from "@/services/ai-agents/decision-log/decision-log.list-sources";
import type { DecisionLogRequest, DecisionLogSource } from "@/services/ai-agents/decision-log/decision-log.types";
import { getAnswerSourceUrl } from "@/services/knowledge/knowledge-paths";
import { TIME_TOOLTIP_DELAY } from "../event-renderer";
import styles from "./AiReplyFooter.module.css";

/** The service logs a reply's sources shortly after the reply. An earlier response would be cached empty. */
const LOGGING_DELAY = 2000;

/**
 * Shown when the stored list is empty, whether the service returned nothing or the request had no
 * response ID. It is disabled because there is nothing to open.
 */
const NO_SOURCES: ActionMenuOption[] = [{ key: "none", element: "AI Agent didn't use any sources", disabled: true }];

/**
 * A source without a URL stays in the list, so the reader still sees that it was used, but it is
 * disabled and lacks the open icon.
 */
function toOption(source: DecisionLogSource, agentId: string | undefined): ActionMenuOption {
  const { type, id, sourceId, name, fileType } = source;
  const url = getAnswerSourceUrl(source, agentId);
  // The key joins type, source ID and ID, so two entries that share an ID under different types
  // stay distinct.
  return {
    key: `${type}-${sourceId ?? ""}-${id}`,
    disabled: !url,
    onClick: () => url && window.open(url, "_blank", "noopener,noreferrer"),
    element: (
      <span className={styles.source}>
        <KnowledgeSourceIcon sourceType={type} name={name} fileType={fileType} size="small" />
        <span className={styles.name}>{name}</span>
        {url && <Icon source={OpenInNew} size="small" />}
      </span>
    ),
  };
}

interface ReplySourcesButtonProps {
  /** Absent until the reply's AI agent is known. */
  request?: DecisionLogRequest;
  createdAt: string;
  onActiveChange: (isActive: boolean) => void;
}

export function ReplySourcesButton({ request, createdAt, onActiveChange }: ReplySourcesButtonProps) {
  const [status, setStatus] = useState<"closed" | "loading" | "open">("closed");
  const [sources, setSources] = useState<DecisionLogSource[]>([]);
  const [isPointedAt, setIsPointedAt] = useState(false);
  // Loading doesn't count as active. If the pointer leaves during the load, the parent hears
  // false, then true again once the menu opens.
  const isActive = isPointedAt || status === "open";
  // Runs on mount as well, so the parent first hears false. The callback should keep its identity
  // between renders, or the effect repeats on each one.
  useEffect(() => onActiveChange(isActive), [isActive, onActiveChange]);

  async function open(): Promise<void> {
    // A second click during the wait would otherwise start a second load.
    if (!request || status === "loading") return;
    // Without a response ID there is nothing to look up, so the menu opens at once with the list
    // as it stands, which is empty at first.
    if (!request.response_id) return setStatus("open");
    setStatus("loading");
    try {
      // Waits for what is left of the delay. A reply that is 500 ms old waits 1500 ms, and one
      // that is 5 s old gets -3000 and doesn't wait. The minimum caps the wait at 2000 ms if this
      // device's clock runs behind and the reply seems to lie in the future. An unreadable date
      // gives NaN, which fails the check below and skips the wait.
      const wait = Math.min(LOGGING_DELAY, Date.parse(createdAt) + LOGGING_DELAY - Date.now());
      if (wait > 0) await delay(wait);
      setSources(await decisionLogSourcesQuery.ensure(request));
      setStatus("open");
    } catch (error) {
      logError("Failed to load the sources of an AI agent's reply:", error);
      showToast({ kind: "error", content: "Failed to load AI Agent sources" });
      setStatus("closed");
    }
  }

  return (
    <ActionMenu
      aria-label="Sources"
      placement="top-start"
      floatingStrategy="fixed"
      portal
      visible={status === "open"}
      onOpen={open}
      onClose={() => setStatus("closed")}
      options={sources.length > 0 ? sources.map((source) => toOption(source, request?.agent_id)) : NO_SOURCES}
      triggerRenderer={
        <Button
          kind="plain"
          size="2xs"
          icon={Book}
          iconProps={{ color: DesignToken.ContentBasicSecondary }}
          aria-label="Show sources"
          loading={status === "loading"}
          disabled={!request}
          tooltipContent="Show sources"
          tooltipProps={{
            placement: "top",
            hoverOnDelay: TIME_TOOLTIP_DELAY,
            isVisible: status === "closed" ? undefined : false,
          }}
          onPointerEnter={() => setIsPointedAt(true)}
          onPointerLeave={() => setIsPointedAt(false)}
          onFocus={() => setIsPointedAt(true)}
          onBlur={() => setIsPointedAt(false)}
        />
      }
    />
  );
}
