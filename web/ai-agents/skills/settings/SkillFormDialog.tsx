/*
 * Puts a skill's settings form into a modal and saves what it hands over. The exported dialogs
 * differ in slug, title and form component, while SkillFormDialog does the work for them. The form
 * keeps its own values and reports through onDirtyChange whether they have changed, which decides
 * if closing the modal needs a question first. A successful save tracks a changed switch and then
 * closes the dialog.
 */
import { type ComponentType, useState } from "react";
import { useGuardedClose } from "@/design-system/discard-changes-modal/use-guarded-close";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { trackSkillToggle } from "../track-skill-toggle";
import { useAiAgentSkill } from "../use-ai-agent-skill";
import { useUpdateAiAgentSkill } from "../use-update-ai-agent-skill";
import type { SkillSettingsProps } from "./SkillForm";
import { TicketsForm } from "./TicketsForm";
import { TransferForm } from "./TransferForm";
import { WelcomeForm } from "./WelcomeForm";

interface DialogProps {
  onClose: () => void;
}

interface SkillFormDialogProps extends DialogProps {
  slug: AiAgentSkillSlug;
  title: string;
  Settings: ComponentType<SkillSettingsProps>;
}

/** The settings that also stand on the agent's profile, with the skill's switch. */
function SkillFormDialog({ slug, title, Settings, onClose }: SkillFormDialogProps) {
  const skill = useAiAgentSkill(slug);
  const { updateAiAgentSkill, isPending } = useUpdateAiAgentSkill({
    onSuccess({ skills }) {
      // A skill missing from the returned agent counts as off. Saving other settings with the
      // switch untouched tracks nothing.
      const isOn = skills[slug]?.enabled ?? false;
      if (isOn !== skill.enabled) trackSkillToggle(slug, isOn);
      onClose();
    },
  });
  const [isDirty, setIsDirty] = useState(false);
  // The modal closes through this guard. The form's Cancel button and a successful save call
  // onClose directly, so a save isn't followed by a question about changes that the form may still
  // report.
  const { close, question } = useGuardedClose({ hasChanges: isDirty, isSaving: isPending, onClose });
  // The form hands over its content without a slug, so the slug is added to both the edited and
  // the opened version.
  return (
    <ModalPortal>
      <Modal title={title} size="small" onClose={close}>
        <Settings
          isDialog
          onDirtyChange={setIsDirty}
          {...{ skill, isPending, onClose }}
          disabled={false}
          onSave={(edited, opened) => updateAiAgentSkill({ slug, ...edited }, { opened: { slug, ...opened } })}
        />
        {question}
      </Modal>
    </ModalPortal>
  );
}

export const TransferDialog = ({ onClose }: DialogProps) => (
  <SkillFormDialog
    slug={AiAgentSkillSlug.TransferToHumanExpert}
    title="Transfer to human"
    Settings={TransferForm}
    onClose={onClose}
  />
);

export const TicketsDialog = ({ onClose }: DialogProps) => (
  <SkillFormDialog
    slug={AiAgentSkillSlug.TicketManagement}
    title="Manage tickets"
    Settings={TicketsForm}
    onClose={onClose}
  />
);

export const WelcomeDialog = ({ onClose }: DialogProps) => (
  <SkillFormDialog
    slug={AiAgentSkillSlug.WelcomeMessage}
    title="Send welcome message"
    Settings={WelcomeForm}
    onClose={onClose}
  />
);
