/*
 * Shows the error held in the conversation store as an alert in the builder's voice, with two ways
 * on: retrying, which the parent carries out, or moving to the builder. It draws nothing while the
 * store has no error.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { type SkillBuilderError, useSkillBuilderStore } from "../conversation/skill-builder-store";
import { useIsBuilderBusy } from "../saving/use-create-skill-mutation";
import { useGoToBuilder } from "../saving/use-go-to-builder";
import { AssistantMessage } from "./AssistantText";
import styles from "./messages.module.css";

/**
 * Being a Record over the error kinds, it makes the type check fail when a kind is added without a
 * text.
 */
const MESSAGES: Record<SkillBuilderError["kind"], string> = {
  request_failed: "I couldn't finish that step. Your conversation is still here.",
  connection_lost: "The connection was lost. Your conversation is still here.",
};

export function ErrorMessage({ onRetry }: { onRetry: () => void }) {
  const error = useSkillBuilderStore((state) => state.error);
  // Locks both buttons, so that neither can be started while the builder is busy.
  const isBusy = useIsBuilderBusy();
  const { goToBuilder, isGoingToBuilder } = useGoToBuilder();
  // Has to stay below the hooks, which must run in the same order with or without an error.
  if (!error) return null;
  return (
    <AssistantMessage>
      <div role="alert" className={styles.error}>
        <Icon source={AlertCircle} color={DesignToken.ContentBasicNegative} />
        <Text>{MESSAGES[error.kind]}</Text>
      </div>
      <div className={styles.buttons}>
        <Button size="sm" disabled={isBusy} onClick={onRetry}>
          Retry
        </Button>
        <Button size="sm" loading={isGoingToBuilder} disabled={isBusy} onClick={goToBuilder}>
          Continue in builder
        </Button>
      </div>
    </AssistantMessage>
  );
}
