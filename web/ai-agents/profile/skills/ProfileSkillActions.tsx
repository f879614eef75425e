/*
 * Lists the built-in skills in titled sections and lets each be switched on and set up in place. A
 * static table describes the rows, the main component remembers which one is open, and each row
 * connects its own skill data to the generic ProfileSkill. Settings flow from that row's hook into
 * the form, and a successful save comes back as a request to close the row. The whole block
 * depends on an environment flag.
 */
import { type ComponentType, useId, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Heading } from "@/design-system/heading/Heading";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import type { SkillSettingsProps } from "../../skills/settings/SkillForm";
import { TicketsForm } from "../../skills/settings/TicketsForm";
import { TransferForm } from "../../skills/settings/TransferForm";
import { WelcomeForm } from "../../skills/settings/WelcomeForm";
import cardStyles from "../AgentProfile.module.css";
import { ProfileSkill } from "./ProfileSkill";
import styles from "./ProfileSkillActions.module.css";
import {
  CollectCustomerDetailsScene,
  ManageTicketsScene,
  TransferToHumanScene,
  WelcomeMessageScene,
} from "./scenes/skill-scenes";
import { useProfileSkill } from "./use-profile-skill";

/**
 * Scene and Settings are component types rather than elements, so the table can sit at module
 * level and each row supplies the props when it renders.
 */
interface SkillRow {
  /**
   * Tells the rows apart on this page, as React key and as the open row. The slug is what selects
   * the skill's data.
   */
  id: "welcome" | "details" | "transfer" | "tickets";
  slug: AiAgentSkillSlug;
  title: string;
  description: string;
  Scene: ComponentType;
  Settings: ComponentType<SkillSettingsProps>;
}

/** This skill has nothing to set up. */
const CollectDetailsNote = ({ skill }: SkillSettingsProps) => (
  <div role="status" className={styles.note}>
    {skill.enabled ? (
      <Alert kind="success" variant="inline">
        AI Agent is collecting customer details in new chats.
      </Alert>
    ) : (
      <Alert kind="warning" variant="inline">
        The AI Agent isn’t collecting customer details at the start of new chats. Turn on this skill to start collecting
        them.
      </Alert>
    )}
  </div>
);

/**
 * Sections and rows appear in this order. A new row needs an id that is unique across both
 * sections, since a single openId covers them all.
 */
const SECTIONS: { title: string; skills: SkillRow[] }[] = [
  {
    title: "Chat introduction actions",
    skills: [
      {
        id: "welcome",
        slug: AiAgentSkillSlug.WelcomeMessage,
        title: "Send welcome message",
        description: "Send a predefined or context-based welcome message when a chat starts.",
        Scene: WelcomeMessageScene,
        Settings: WelcomeForm,
      },
      {
        id: "details",
        slug: AiAgentSkillSlug.CustomerDataPrechat,
        title: "Collect customer details",
        description: "Ask for the customer's name and email at the start of a chat.",
        Scene: CollectCustomerDetailsScene,
        Settings: CollectDetailsNote,
      },
    ],
  },
  {
    title: "Handoff & follow-up actions",
    skills: [
      {
        id: "transfer",
        slug: AiAgentSkillSlug.TransferToHumanExpert,
        title: "Transfer to human",
        description: "Transfer chats to a teammate on request or if AI Agent can't help.",
        Scene: TransferToHumanScene,
        Settings: TransferForm,
      },
      {
        id: "tickets",
        slug: AiAgentSkillSlug.TicketManagement,
        title: "Manage tickets",
        description: "Read, create, and update tickets when a chat needs follow-up.",
        Scene: ManageTicketsScene,
        Settings: TicketsForm,
      },
    ],
  },
];

/** The built-in skills that are set up on the profile. At most one is open. */
export function ProfileSkillActions() {
  const isEnabled = useEnvironmentFlag(EnvironmentFlag.AiAgentsSalesSection);
  // One id for all sections, so opening a row closes whichever was open before; null means that
  // all are closed.
  const [openId, setOpenId] = useState<SkillRow["id"] | null>(null);
  const titleId = useId();
  // Has to stay below the hooks, which React requires to run in the same order on every render.
  if (!isEnabled) return null;
  // Toggling sets or clears the open row outright, but closing checks the current state first. If
  // the welcome settings finish saving after the user has opened the tickets row, openId is
  // "tickets" by then and stays so.
  return SECTIONS.map(({ title, skills }, at) => (
    <section key={title} aria-labelledby={`${titleId}-${at}`} className={styles.section}>
      <Heading as="h2" size="xs" id={`${titleId}-${at}`}>
        {title}
      </Heading>
      <div className={cardStyles.profile}>
        {skills.map((row) => (
          <SkillEntry
            key={row.id}
            row={row}
            isOpen={row.id === openId}
            onToggle={() => setOpenId(row.id === openId ? null : row.id)}
            onClose={() => setOpenId((current) => (current === row.id ? null : current))}
          />
        ))}
      </div>
    </section>
  ));
}

interface SkillEntryProps {
  row: SkillRow;
  isOpen: boolean;
  onToggle: () => void;
  onClose: () => void;
}

/**
 * A component per row, because each needs its own call of useProfileSkill and hooks can't be
 * called inside the map above.
 */
function SkillEntry({ row, isOpen, onToggle, onClose }: SkillEntryProps) {
  const { slug, title, description, Scene, Settings } = row;
  // The row closes through onSettingsSaved once its settings are saved. The form also gets onClose
  // directly, so it can close the row without saving.
  const { skill, canManage, isPending, changeEnabled, saveSettings } = useProfileSkill({
    slug,
    onSettingsSaved: onClose,
  });
  // Without the right to manage, the switch and the form are disabled, but the row can still be
  // opened to look at the settings.
  const disabled = !canManage;
  return (
    <ProfileSkill
      {...{ title, description, disabled, isPending, isOpen, onToggle }}
      enabled={skill.enabled}
      onEnabledChange={changeEnabled}
      preview={<Scene />}
      content={<Settings {...{ skill, disabled, isPending, onClose }} onSave={saveSettings} />}
    />
  );
}
