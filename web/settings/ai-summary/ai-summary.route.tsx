/*
 * Lets a user choose whether AI summaries follow the language of each conversation or use one
 * picked language. What is stored is only `{ lang }`; the mode is derived from it, a non-empty
 * code meaning fixed and an empty one meaning auto. SummaryLanguage reads the setting and hands
 * the parsed code to SummaryLanguageForm, which edits mode and code together. On submit a code is
 * written, while an empty one deletes the setting, so automatic detection is stored as the absence
 * of a value.
 */
import { z } from "zod";
import { Flex } from "@/design-system/flex/Flex";
import { PickerField, useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { ListState } from "@/design-system/list/ListState";
import { Page } from "@/design-system/page/Page";
import { SelectableCard } from "@/design-system/selectable-card/SelectableCard";
import { SettingsForm, SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import { useOrganizationSettingValue } from "@/services/user-configuration/organization-settings.get";
import { OrganizationSettingKey } from "@/services/user-configuration/organization-settings.instance";
import {
  useDeleteOrganizationSetting,
  useUpdateOrganizationSetting,
} from "@/services/user-configuration/organization-settings.update";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

const DESCRIPTION = "Grasp conversation context in seconds with AI summaries for chats and tickets.";

export const handle: RouteHandle = { pageTitle: { title: "AI summary | Settings", description: DESCRIPTION } };

const keyId = OrganizationSettingKey.SUMMARY_LANGUAGE;
/**
 * Split on spaces below into picker options, and the chosen code is what gets saved as `lang`. A
 * code added here needs no other change to be offered.
 */
const LANGUAGE_CODES =
  "ar bg cs da de el en es et fi fr he hi hr hu id it ja ko lt lv nl no pl pt ro ru sk sl sv th tr uk vi zh";

const languageNames = new Intl.DisplayNames("en", { type: "language" });
/**
 * Names are in English whatever the browser's locale, and the bare code stands in when `of` finds
 * no name. Sorting goes by name, so French (fr) comes before German (de).
 */
const LANGUAGES = LANGUAGE_CODES.split(" ")
  .map((key) => ({ key, name: languageNames.of(key) ?? key }))
  .sort((a, b) => a.name.localeCompare(b.name));

/**
 * The two fields are valid only as a pair: "fixed" with an empty `lang` is rejected, "auto" with
 * an empty `lang` passes. The path attaches the message to the language field.
 */
const schema = z
  .object({ mode: z.enum(["auto", "fixed"]), lang: z.string() })
  .refine(({ mode, lang }) => mode === "auto" || lang !== "", { path: ["lang"], message: "Select a language." });
type Values = z.input<typeof schema>;

/**
 * A value that is missing or has another shape becomes `{ lang: "" }` instead of throwing during
 * render, so it reads as automatic detection.
 */
const storedLanguage = z.object({ lang: z.string() }).catch({ lang: "" });
const getMode = (lang: string): Values["mode"] => (lang ? "fixed" : "auto");

export default function AiSummaryLayout() {
  return (
    <RestrictSettings>
      <Page title="AI summary" description={DESCRIPTION} width="form-lg">
        <SummaryLanguage />
      </Page>
    </RestrictSettings>
  );
}

function SummaryLanguage() {
  const query = useOrganizationSettingValue(keyId, { staleTime: 0 });
  // The count is fixed at 1 because there is a form to show even when nothing has been stored,
  // which is also why the empty state is null.
  return (
    <ListState
      query={query}
      count={1}
      empty={null}
      errorTitle="We couldn't load these settings"
      skeleton={<SkeletonText animated width="100%" height={140} />}
    >
      <SummaryLanguageForm previousLang={storedLanguage.parse(query.data).lang} />
    </ListState>
  );
}

function SummaryLanguageForm({ previousLang }: { previousLang: string }) {
  const form = useSchemaForm({ schema, saved: { mode: getMode(previousLang), lang: previousLang }, mode: "onChange" });
  const mode = useBoundField<Values, Values["mode"]>({ control: form.control, name: "mode" });
  const { mutateAsync: write } = useUpdateOrganizationSetting();
  const { mutateAsync: remove } = useDeleteOrganizationSetting();

  // Looks at `lang` alone and ignores the mode, so it relies on chooseAutoDetect having emptied
  // the code. The request is awaited first: if it rejects, no change is tracked.
  async function save({ lang }: Values) {
    await (lang ? write({ keyId, value: { lang } }) : remove({ keyId }));
    // Going from automatic to Polish reports "fixed", previously "auto", with code "pl". Going
    // back reports "auto", previously "fixed", with no code.
    track().summaryLanguageSettingChanged({
      summary_language_mode: getMode(lang),
      summary_previous_language_mode: getMode(previousLang),
      summary_language_code: lang || undefined,
    });
  }

  // Emptying the code is what makes save delete the setting; with "pl" left in place it would be
  // written again. The mode changes first, so that the validation started by setValue doesn't
  // demand a language.
  function chooseAutoDetect() {
    mode.onChange("auto");
    form.setValue("lang", "", { shouldDirty: true, shouldValidate: true });
  }

  return (
    <SettingsForm form={form} onSubmit={save}>
      <SettingsSection title="Language" description="Select language for all your chat and ticket summaries">
        <Flex
          role="radiogroup"
          aria-label="Summary language"
          direction="column"
          alignItems="stretch"
          gap="var(--spacing-2)"
        >
          <SelectableCard
            selectionType="radio"
            label="Detect automatically"
            description="Each summary is written in the language of its conversation."
            selected={mode.value === "auto"}
            onClick={chooseAutoDetect}
          />
          <SelectableCard
            selectionType="radio"
            label="Always use one language"
            description="Every summary is written in the language that you choose."
            selected={mode.value === "fixed"}
            onClick={() => mode.onChange("fixed")}
          />
        </Flex>
        {mode.value === "fixed" && (
          <PickerField
            control={form.control}
            name="lang"
            ariaLabel="Language"
            placeholder="Select summary language"
            searchMode="auto"
            hideClearButton
            options={LANGUAGES}
          />
        )}
      </SettingsSection>
    </SettingsForm>
  );
}
