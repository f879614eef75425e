import type { ComponentType } from "react";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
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
  event: "aiAgentSkillTransferToHumanToggle" | "aiAgentSkillTicketMgmtToggle" | "aiAgentSkillWelcomeMessageToggle";
  Settings: ComponentType<SkillSettingsProps>;
}

/** The settings that also stand on the agent's profile, with the skill's switch. */
function SkillFormDialog({ slug, title, event, Settings, onClose }: SkillFormDialogProps) {
  const skill = useAiAgentSkill(slug);
  const { updateAiAgentSkill, isPending } = useUpdateAiAgentSkill({
    onSuccess({ skills }) {
      const isOn = skills[slug]?.enabled ?? false;
      if (isOn !== skill.enabled) track()[event]({ toggle: isOn ? "on" : "off" });
      onClose();
    },
  });
  return (
    <ModalPortal>
      <Modal title={title} size="small" onClose={isPending ? undefined : onClose}>
        <Settings
          isDialog
          {...{ skill, isPending, onClose }}
          disabled={false}
          onSave={(settings, enabled) => updateAiAgentSkill({ slug, enabled, settings })}
        />
      </Modal>
    </ModalPortal>
  );
}

export const TransferDialog = ({ onClose }: DialogProps) => (
  <SkillFormDialog
    slug={AiAgentSkillSlug.TransferToHumanExpert}
    title="Transfer to human"
    event="aiAgentSkillTransferToHumanToggle"
    Settings={TransferForm}
    onClose={onClose}
  />
);

export const TicketsDialog = ({ onClose }: DialogProps) => (
  <SkillFormDialog
    slug={AiAgentSkillSlug.TicketManagement}
    title="Manage tickets"
    event="aiAgentSkillTicketMgmtToggle"
    Settings={TicketsForm}
    onClose={onClose}
  />
);

export const WelcomeDialog = ({ onClose }: DialogProps) => (
  <SkillFormDialog
    slug={AiAgentSkillSlug.WelcomeMessage}
    title="Send welcome message"
    event="aiAgentSkillWelcomeMessageToggle"
    Settings={WelcomeForm}
    onClose={onClose}
  />
);
