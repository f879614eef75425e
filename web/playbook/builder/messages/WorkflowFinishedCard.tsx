/*
 * Closes a build with a card that says whether the skill is complete and what can be done next.
 * Validity decides the texts, the icon, the summary and which buttons appear, while being active
 * decides whether there are buttons at all. Activating and going to the builder share one busy
 * flag, so neither can be started while the builder is busy.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import type { WorkflowFinishedEntry } from "../conversation/chat-entry";
import { SaveAndActivateButton } from "../saving/SaveAndActivateButton";
import { useIsBuilderBusy } from "../saving/use-create-skill-mutation";
import { useGoToBuilder } from "../saving/use-go-to-builder";
import { AssistantMessage } from "./AssistantText";
import styles from "./messages.module.css";

const VALID = {
  title: "Your skill is ready",
  hint: "Activate it now, or look through its steps in the builder first.",
};
/**
 * Used when steps still lack details; the hint points to the builder because the card then has no
 * activate button.
 */
const INVALID = {
  title: "Your skill is almost ready",
  hint: "Some steps still need details. You can add them in the builder.",
};

interface WorkflowFinishedCardProps extends Pick<WorkflowFinishedEntry, "isValid" | "summary"> {
  /**
   * False for a card that is no longer the last entry, or while a request runs: it keeps its text
   * but loses its buttons.
   */
  isActive: boolean;
  showAvatar?: boolean;
}

export function WorkflowFinishedCard({ isValid, summary, isActive, showAvatar }: WorkflowFinishedCardProps) {
  const { title, hint } = isValid ? VALID : INVALID;
  // Covers more than this card's own navigation, which is why the loading state below comes from
  // isGoingToBuilder instead.
  const isBusy = useIsBuilderBusy();
  const { goToBuilder, isGoingToBuilder } = useGoToBuilder();
  // A summary is shown only for a valid skill, even if an invalid one has it. Going to the builder
  // is the secondary choice beside activation, and becomes the primary one when it stands alone.
  return (
    <AssistantMessage showAvatar={showAvatar}>
      <div className={styles.bubble}>
        <Text bold className={styles.finished__title}>
          {isValid && (
            <Icon source={CheckCircleFilled} color={DesignToken.ContentBasicPositive} aria-label="Complete" />
          )}
          {title}
        </Text>
        {isValid && summary && <Text as="div">{summary}</Text>}
        <Text as="div" size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
          {hint}
        </Text>
        {isActive && (
          <div className={styles.buttons}>
            {isValid && <SaveAndActivateButton disabled={isBusy} />}
            <Button
              kind={isValid ? "secondary" : "primary"}
              size="sm"
              loading={isGoingToBuilder}
              disabled={isBusy}
              onClick={goToBuilder}
            >
              Go to builder
            </Button>
          </div>
        )}
      </div>
    </AssistantMessage>
  );
}
