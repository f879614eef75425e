/*
 * Ties a question in the conversation to the state of a connection card. The hook behind the card
 * runs the attempts; the component folds its status, the entry's activity and the running request
 * into one phase, which the lazily loaded ConnectionPhase draws. An answer leaves through
 * resolveInteraction and a skip through dismissInteraction, so this must render below the provider
 * of the builder's actions.
 */
import { useEffect, useEffectEvent } from "react";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import type { BuilderOption } from "@/services/skill-builder/skill-builder.types";
import type { InteractionEntry } from "../conversation/chat-entry";
import { useBuilderActions } from "../conversation/SkillBuilderActionsProvider";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { AssistantMessage } from "../messages/AssistantText";
import { useQuestionAttention } from "../questions/choices-attention";
import styles from "./connection.module.css";
import { useConnectionCard } from "./use-connection-card";

/** Loads before there is anything to press: what is typed after "Connect" must be in the form. */
const ConnectionPhase = lazyWhenOnline(async () => (await import("./ConnectionPhases")).ConnectionPhase);
/**
 * One shared array, so that an entry without options gets the same default on each render.
 */
const NONE: BuilderOption[] = [];

interface ConnectionMessageProps {
  entry: InteractionEntry;
  isActive: boolean;
  showAvatar: boolean;
}

/** Asks for a credential of another service, which can be made on the spot. */
export function ConnectionMessage({ entry, isActive, showAvatar }: ConnectionMessageProps) {
  const { interactionId, text, provider, options = NONE } = entry;
  const { resolveInteraction, dismissInteraction } = useBuilderActions();
  const card = useConnectionCard({
    messageId: interactionId,
    provider,
    options,
    onResolved: ({ messageId, credentialName }) =>
      resolveInteraction({ interactionId: messageId, value: { credential_id: credentialName } }),
  });
  // While the request that brought the question still runs, the card shows a placeholder and can't
  // be answered yet.
  const isArriving = useSkillBuilderStore(({ activeRequestId }) => activeRequestId === entry.requestId);
  const { hasAttention, boxProps } = useQuestionAttention(isActive);

  // The user went on without an answer, so nobody waits for the sign-in any more.
  const abandon = useEffectEvent(card.abandon);
  // Also runs on mount, where abandon does nothing because no sign-in is open.
  useEffect(() => {
    if (!isActive) abandon();
  }, [isActive]);

  // Both halves are needed: the card forgets what was typed and shows itself as skipped, and the
  // conversation learns that no answer comes.
  function skip(): void {
    card.skip();
    dismissInteraction({ interactionId });
  }

  // The order matters. Loading and a failed load hide the card's own status; after that an
  // inactive question counts as skipped, unless it was connected. An inactive card with status
  // "error" is thus shown as "skipped".
  function getPhase(): string {
    if (card.isSpecLoading || isArriving) return "spec-loading";
    if (card.specError) return "spec-error";
    return !isActive && card.status !== "connected" ? "skipped" : card.status;
  }

  // Also the key of the element around the phase, so each change of phase mounts its content anew.
  // A form loses its local state that way and starts again from card.data.
  const phase = getPhase();
  return (
    <AssistantMessage showAvatar={showAvatar}>
      {text && (
        <Text as="div" semiBold textWrap="wrap" className={styles.text}>
          {text}
        </Text>
      )}
      <div
        {...boxProps}
        data-testid="integration-connect-card"
        className={classNames(styles.message, hasAttention && styles["message--attention"])}
      >
        <div key={phase} className={styles.phase}>
          <ContentBoundary fallback={<SkeletonText width="240px" height="40px" animated />}>
            <ConnectionPhase card={card} provider={provider} phase={phase} onSkip={skip} />
          </ContentBoundary>
        </div>
      </div>
    </AssistantMessage>
  );
}
