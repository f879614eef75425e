/*
 * Renders the top bar of the skill builder: a close button, a title and, once there's a draft, the
 * buttons that take it to the builder or activate it. The bar is also a drag handle, so its
 * controls carry the class that exempts them.
 */
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useDraggableHeader } from "@/design-system/interaction/use-draggable-header";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import { hasSkillDraft, useSkillBuilderStore } from "./conversation/skill-builder-store";
import { findOpenQuestion } from "./messages/group-entries";
import { SaveAndActivateButton } from "./saving/SaveAndActivateButton";
import { useIsBuilderBusy } from "./saving/use-create-skill-mutation";
import { useGoToBuilder } from "./saving/use-go-to-builder";
import styles from "./skill-builder.module.css";

interface BuilderHeaderProps {
  onClose: () => void;
  canActivate: boolean;
}

export function BuilderHeader({ onClose, canActivate }: BuilderHeaderProps) {
  const { containerClassName, noDragClassName } = useDraggableHeader();
  const hasDraft = useSkillBuilderStore(hasSkillDraft);
  // Blocks only the way to the builder. Activation goes by `canActivate`, which the parent
  // decides.
  const isRunning = useSkillBuilderStore(({ activeRequestId }) => activeRequestId !== null);
  const isBusy = useIsBuilderBusy();
  const { goToBuilder, isGoingToBuilder } = useGoToBuilder();

  function continueInBuilder(): void {
    // Reads the store at the click instead of subscribing, so the header doesn't render again for
    // each chat entry. The state is passed twice below, as it holds both the history and the
    // fields that tell whether a question is still open. An open question brings up a modal
    // instead of leaving.
    const state = useSkillBuilderStore.getState();
    if (findOpenQuestion(state.chatHistory, state)) state.openModal("open_question");
    else goToBuilder();
  }

  return (
    <header className={classNames(styles.header, containerClassName)}>
      <Button kind="plain" icon={Close} aria-label="Close" className={noDragClassName} onClick={onClose} />
      <Text bold className={styles.header__title}>
        New skill
      </Text>
      {hasDraft && (
        <div className={classNames(styles.header__actions, noDragClassName)}>
          <Button size="sm" loading={isGoingToBuilder} disabled={isBusy || isRunning} onClick={continueInBuilder}>
            Go to builder
          </Button>
          <SaveAndActivateButton
            disabled={isBusy || !canActivate}
            tooltipContent={canActivate ? undefined : "Finish the conversation to activate the skill."}
            tooltipProps={{ placement: "bottom-end" }}
          />
        </div>
      )}
    </header>
  );
}
