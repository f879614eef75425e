/*
 * Shows the dialog whose id the builder store holds, and nothing when it holds none. The id
 * selects the texts and decides which of the two buttons leads on to the workflow creator, while
 * the other one closes the dialog. Leading on may save a draft first, so both buttons and the
 * closing of the dialog are locked while a skill is being saved.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { type BuilderModalId, useSkillBuilderStore } from "../conversation/skill-builder-store";
import { useIsBuilderBusy } from "./use-create-skill-mutation";
import { useGoToBuilder } from "./use-go-to-builder";

interface BuilderModalDescription {
  titleLines: string[];
  /** Which button goes on in the builder. */
  continues: "primary" | "secondary";
  primaryLabel: string;
  secondaryLabel: string;
  description: string;
}

/**
 * Typed as a full Record, so a new modal id doesn't compile until it has its texts here.
 */
const DESCRIPTIONS: Record<BuilderModalId, BuilderModalDescription> = {
  edit_step: {
    titleLines: ["Edit this step", "in the builder?"],
    continues: "primary",
    primaryLabel: "Continue in builder",
    secondaryLabel: "Keep chatting",
    description: "Your skill is saved as a draft. This conversation ends here.",
  },
  open_question: {
    titleLines: ["One question", "is still open"],
    continues: "secondary",
    primaryLabel: "Answer it first",
    secondaryLabel: "Continue in builder",
    description: "Your skill is saved as a draft, and you can add what's missing in the builder.",
  },
};

/** Offers to go on in the workflow creator. */
export function BuilderModal() {
  const id = useSkillBuilderStore((state) => state.modal);
  const closeModal = useSkillBuilderStore((state) => state.closeModal);
  // Also true while another button saves the skill, whereas `isGoingToBuilder` covers this
  // dialog's own save. So either save disables the buttons, but only the latter shows as loading.
  const isBusy = useIsBuilderBusy();
  const { goToBuilder, isGoingToBuilder } = useGoToBuilder();
  // Has to stay below the hooks, which React needs in the same order on each render, whether a
  // dialog is open or not.
  if (!id) return null;

  const { titleLines, continues, primaryLabel, secondaryLabel, description } = DESCRIPTIONS[id];
  // For `open_question`, `continues` is "secondary": the secondary button gets `goToBuilder`, and
  // the primary one, "Answer it first", gets `closeModal`.
  const getAction = (button: BuilderModalDescription["continues"]) =>
    button === continues
      ? { loading: isGoingToBuilder, disabled: isBusy, onClick: goToBuilder }
      : { disabled: isBusy, onClick: closeModal };
  // The label joins the title's lines with a space, which gives "Edit this step in the builder?".
  return (
    <ModalPortal zIndex={1000}>
      <Modal size="small" aria-label={titleLines.join(" ")} onClose={isBusy ? undefined : closeModal}>
        <ModalActionContent
          title={titleLines.map((line) => <div key={line}>{line}</div>)}
          icon={<Icon source={AlertCircle} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <>
              <Button size="lg" {...getAction("secondary")}>
                {secondaryLabel}
              </Button>
              <Button size="lg" kind="primary" {...getAction("primary")}>
                {primaryLabel}
              </Button>
            </>
          }
        >
          {description}
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
