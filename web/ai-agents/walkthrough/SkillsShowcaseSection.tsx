/*
 * Shows preset skills as tabs, followed by one in which people describe a skill of their own. A
 * preset leads either to the settings dialog or to the skill builder, depending on its cta; the
 * custom form always leads to the builder with the typed text. The section creates both handlers
 * once and passes them down, so the tabs share one way into each. Those who can't manage agents
 * still see every tab, but with disabled controls and the admin note in place of the buttons.
 */
import { type ReactNode, useState } from "react";
import { useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { truncatePrompt } from "@/foundation/paths/skill-builder-entry";
import { Add } from "@/icons/lib/Add";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { SendArrow } from "@/icons/lib/SendArrow";
import { Sparkles } from "@/icons/lib/Sparkles";
import { useOpenSkillBuilder } from "@/playbook/builder/entry/use-open-skill-builder";
import { SkillStoryIllustration } from "@/playbook/starter/SkillStoryIllustration";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { chatSkillsSummaryQuery } from "@/services/workflows/workflows.summary";
import { ADMIN_NOTE } from "../skills/skill-texts";
import { ConversationIllustration } from "./ConversationIllustration";
import { FooterNote, Showcase } from "./Showcase";
import { SkillPromptCard } from "./SkillPromptCard";
import { getSkillPresets, type SkillPreset } from "./skill-presets";
import { useSkillSettings } from "./use-skill-settings";
import { Eyebrow, WalkthroughSection } from "./WalkthroughSection";
import { WalkthroughSectionTabs } from "./WalkthroughSectionTabs";
import { WalkthroughSectionId } from "./walkthrough-navigation";

/** Only those who may change skills get an action. */
function SkillShowcaseFooter({ note, action }: { note: string; action: ReactNode }) {
  // The action is dropped here along with the note, so callers can pass it without checking the
  // right first.
  if (!useCanManageAiAgents()) return <FooterNote>{ADMIN_NOTE}</FooterNote>;
  return (
    <>
      <FooterNote>{note}</FooterNote>
      {action}
    </>
  );
}

interface PresetShowcaseProps {
  preset: SkillPreset;
  onOpenSettings: (slug: AiAgentSkillSlug) => void;
  onOpenBuilder: (prompt: string) => void;
}

function PresetShowcase({ preset, onOpenSettings, onOpenBuilder }: PresetShowcaseProps) {
  const { icon, label, prompt, actions, illustration, note, ctaLabel, cta } = preset;
  const canManage = useCanManageAiAgents();
  // Shared by the footer's button and the small arrow in the card, so both do the same. The kind
  // of the cta also tells which field it has: a slug for "modal", a builderPrompt otherwise.
  const start = () => (cta.kind === "modal" ? onOpenSettings(cta.slug) : onOpenBuilder(cta.builderPrompt));
  return (
    <Showcase
      illustration={<ConversationIllustration {...illustration} />}
      footer={
        <SkillShowcaseFooter
          note={note}
          action={
            <Button kind="primary" onClick={start}>
              {ctaLabel}
            </Button>
          }
        />
      }
    >
      <SkillPromptCard
        {...{ icon, label, prompt, actions }}
        submit={<Button size="xs" icon={ArrowForward} aria-label={ctaLabel} disabled={!canManage} onClick={start} />}
      />
    </Showcase>
  );
}

function CustomSkillForm({ onOpenBuilder }: { onOpenBuilder: (prompt: string) => void }) {
  const canManage = useCanManageAiAgents();
  const [text, setText] = useState("");
  // Only the check and the submitted value are trimmed. The field keeps the raw text, as trimming
  // that would swallow a space typed between two words.
  const prompt = text.trim();
  // Repeats the conditions of the disabled buttons, because a form's submit event isn't tied to
  // one button. Text of only spaces trims to nothing and is ignored.
  const submit = () => void (canManage && prompt && onOpenBuilder(prompt));
  // The footer's button lies outside the form and so needs its own onClick, while the one in the
  // card submits the form. Both end in the same function. On mobile the card omits its button,
  // which leaves the one in the footer.
  return (
    <Showcase
      illustration={<SkillStoryIllustration />}
      footer={
        <SkillShowcaseFooter
          note="Custom skills are built from prompts."
          action={
            <Button kind="primary" disabled={!prompt} onClick={submit}>
              Draft skill
            </Button>
          }
        />
      }
    >
      <form
        onSubmit={(event) => {
          // Keeps the browser from submitting the form itself and loading the page anew, which
          // would lose the text.
          event.preventDefault();
          submit();
        }}
      >
        <SkillPromptCard
          icon={Sparkles}
          label="Describe your skill. We'll build it."
          prompt={text}
          input={{
            placeholder: "Describe when to act and what to do...",
            ariaLabel: "Describe your skill",
            disabled: !canManage,
            // Passes the text through truncatePrompt before it is stored, so the field shows what
            // will be sent and not a longer draft.
            onChange: (value) => setText(truncatePrompt(value)),
          }}
          submit={
            <Button
              type="submit"
              kind="primary"
              size="xs"
              icon={SendArrow}
              aria-label="Draft skill"
              disabled={!canManage || !prompt}
            />
          }
        />
      </form>
    </Showcase>
  );
}

export function SkillsShowcaseSection() {
  const { agentId = "" } = useParams();
  const presets = getSkillPresets(usePermission(Permission.AccessToZideVazOnly));
  // The query is enabled only for those who can manage agents; for others the summary may be
  // missing.
  const { data: summary } = chatSkillsSummaryQuery.useQuery(undefined, { enabled: useCanManageAiAgents() });
  // A missing summary or an agent without an entry counts as 0, so hasCustomSkills is false until
  // the data says otherwise; a total of 3 makes it true.
  const openBuilder = useOpenSkillBuilder({ hasCustomSkills: (summary?.chat_skills[agentId]?.total ?? 0) > 0 });
  // useSkillSettings is the hook AiAgentWalkthrough reads for its dialog, so a preset needs no
  // dialog of its own.
  const handlers = { onOpenSettings: useSkillSettings().openModal, onOpenBuilder: openBuilder };
  return (
    <WalkthroughSection
      id={WalkthroughSectionId.Skills}
      title="Decide how your AI Agent behaves"
      description={
        <>
          Choose what your AI Agent can do and how it responds to customers.
          <br />
          Customize its skills to fit your business needs.
        </>
      }
      eyebrow={<Eyebrow icon={Sparkles}>Skills</Eyebrow>}
    >
      <WalkthroughSectionTabs
        sectionId={WalkthroughSectionId.Skills}
        tabs={[
          ...presets.map((preset) => ({
            id: preset.id,
            icon: preset.icon,
            label: preset.label,
            content: <PresetShowcase preset={preset} {...handlers} />,
          })),
          {
            id: "custom-skill",
            icon: Add,
            label: "Create your own skill",
            content: <CustomSkillForm onOpenBuilder={openBuilder} />,
          },
        ]}
      />
    </WalkthroughSection>
  );
}
