/*
 * Asks for the company's website and hands it to `useSubmitWebsite`, which saves it, advances the
 * progress lines and completes the step. The field starts with the address that the organization
 * already has, so that one only needs confirming. An owner who signed up for a skill sees that
 * skill's texts and can't skip; others can, after confirming in a dialog.
 */
import { useState } from "react";
import { z } from "zod";
import { useBoundField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Input } from "@/design-system/input/Input";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { track } from "@/services/analytics/analytics.instance";
import { useIsLegacyChatFlow } from "../../flow/use-is-legacy-chat-flow";
import { useSetupAnswers } from "../../flow/use-setup-answers";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { getHandoffSkill } from "./handoff-skill";
import { getProgressLines } from "./progress-lines";
import { SkipWebsiteDialog } from "./SkipWebsiteDialog";
import { useSubmitWebsite } from "./use-submit-website";
import { WebsitePreview } from "./WebsitePreview";
import { WebsiteProgress } from "./WebsiteProgress";

/**
 * The required check and the pattern both have to pass before the primary button is enabled.
 */
const schema = z.object({
  website: requiredText("Enter your website's address.").regex(
    WEBSITE_PATTERN,
    "Enter a valid address, such as yourwebsite.com.",
  ),
});

type Values = z.input<typeof schema>;

const TEXTS = {
  owner: {
    title: "What's your website?",
    description: "AI Agent learns from it to help your customers.",
  },
  legacy: {
    title: "Let's start with your website",
    description: "AI Agent learns from it to answer the customers you already chat with.",
  },
};

export function WebsiteStep() {
  const { channels } = useSetupAnswers();
  const isLegacyChatFlow = useIsLegacyChatFlow();
  // Passed as an initializer, so the stored handoff is read once and the texts and buttons can't
  // change while the step is open.
  const [skill] = useState(getHandoffSkill);
  // Suspends until the organization is loaded, so the form never starts from a value that is still
  // to come.
  const savedWebsite = organizationQuery.useSuspenseQuery().data.company?.website ?? "";
  const form = useSchemaForm({ schema, saved: { website: savedWebsite } });
  // The validation is passed to the input only after an edit or when an address was saved, so an
  // untouched empty field shows no error.
  const { value, onChange, element, validation } = useBoundField<Values, string>({
    control: form.control,
    name: "website",
  });
  // The lines depend on the chosen channels, and their number tells `useSubmitWebsite` how far to
  // count. A list of another length would end too early or too late.
  const lines = getProgressLines(channels);
  const { submitWebsite, doneCount, completeStep, isCompleting } = useSubmitWebsite({
    savedWebsite,
    lineCount: lines.length,
    hasHandoffSkill: skill !== undefined,
  });
  const [isSkipping, setIsSkipping] = useState(false);
  const { title, description } = skill ?? TEXTS[isLegacyChatFlow ? "legacy" : "owner"];

  // Completes the step without calling `submitWebsite`, so nothing is saved or learned. The event
  // still tells whether a website was known beforehand.
  function skip(): void {
    setIsSkipping(false);
    track().setupFlowWebsiteStepCompleted({ is_skipped: true, is_website_recognized: savedWebsite !== "" });
    completeStep({ skipped: true });
  }

  // The dialog has to be closed before the field is focused, hence the wait for the next frame.
  function returnToField(): void {
    setIsSkipping(false);
    // The dialog gives the focus back first.
    requestAnimationFrame(() => form.setFocus("website"));
  }

  return (
    <>
      <WebsitePreview skill={skill} />
      <SetupStepLayout
        title={title}
        description={description}
        formId="website-form"
        onSubmit={() => void form.submit({ onSubmit: ({ website }) => submitWebsite(website) })}
        primaryButton={{
          children: skill?.primaryLabel,
          disabled: !form.canSubmit("valid"),
          loading: form.isSaving || isCompleting,
        }}
        secondaryButton={
          skill ? undefined : { loading: isCompleting, disabled: form.isSaving, onClick: () => setIsSkipping(true) }
        }
      >
        <Input
          {...element}
          {...((form.isDirty || savedWebsite) && validation)}
          value={value}
          onChange={({ target }) => onChange(target.value)}
          labelText="Your website URL"
          placeholder="yourwebsite.com"
          inputMode="url"
          autoCapitalize="none"
          autoComplete="url"
          disabled={form.isSaving}
          autoFocus
        />
        <WebsiteProgress lines={lines} doneCount={doneCount} />
      </SetupStepLayout>
      {isSkipping && <SkipWebsiteDialog onSkip={skip} onReturn={returnToField} />}
    </>
  );
}
