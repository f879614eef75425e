/*
 * Dialog for adding a website that agents learn. The schema trims and completes the address, the
 * form holds the options, and `useAddLearnedSource` runs the creating request with the ids of the
 * agents concerned. Two things bypass the schema: the interval selector keeps its own draft and
 * reports only usable values, with its current problem blocking submission, and some backend
 * errors are shown at the URL field instead of as a general message.
 */
import { useState } from "react";
import { z } from "zod";
import { RadioGroupField, SwitchField, TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Text } from "@/design-system/text/Text";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import { KnowledgeErrorCode } from "@/services/knowledge/knowledge-error-codes";
import { MAX_WEBSITE_URL_LENGTH, ScanMode, WebsiteText } from "@/services/knowledge/knowledge-hub";
import { useAddWebsiteSource } from "@/services/knowledge/skills.add-url";
import { SkillsApiError } from "@/services/knowledge/skills-api.error";
import styles from "./AddWebsiteSourceModal.module.css";
import { AutoUpdateSelector, DEFAULT_AUTO_UPDATE } from "./AutoUpdateSelector";
import { ScanModeDescription } from "./ScanModeDescription";
import { useAddLearnedSource } from "./use-add-learned-source";
import { useKnownDomain } from "./use-known-domain";

const BLOCKED = "This website blocks our crawler. Allow it there, or add the content as a file or an article.";

const schema = z.object({
  url: z
    .string()
    .trim()
    .min(1, WebsiteText.INVALID_URL)
    .max(MAX_WEBSITE_URL_LENGTH, WebsiteText.URL_TOO_LONG)
    .regex(WEBSITE_PATTERN, WebsiteText.INVALID_URL)
    .transform((url) => (/^https?:\/\//i.test(url) ? url : `https://${url}`)),
  pages: z.enum(Object.keys(ScanMode) as ScanMode[]),
  autoUpdateInterval: z.int(),
  respectRobotsTxt: z.boolean(),
});
/**
 * The output type, so `url` stands for the address after trimming and completion.
 */
export type AddWebsiteSourceValues = z.output<typeof schema>;

/**
 * An empty address is a starting value only and fails the schema, whereas the other fields can be
 * submitted untouched. `DEFAULT_AUTO_UPDATE` is 0, labelled "Never" in the selector.
 */
const EMPTY: AddWebsiteSourceValues = {
  url: "",
  pages: "Full website",
  autoUpdateInterval: DEFAULT_AUTO_UPDATE,
  respectRobotsTxt: true,
};

interface AddWebsiteSourceModalProps {
  /** The AI agent that gets the website; the Copilot without one. */
  agentId?: string;
  onClose: () => void;
  onSourceCreated: (values: AddWebsiteSourceValues) => void;
}

export function AddWebsiteSourceModal({ agentId, onClose, onSourceCreated }: AddWebsiteSourceModalProps) {
  const form = useSchemaForm({ schema, saved: EMPTY });
  // Set by the selector whenever its check reports. It is needed because a refused number never
  // reaches the form, which still holds the last good interval and would otherwise send that one.
  const [autoUpdateProblem, setAutoUpdateProblem] = useState<string>();
  // Watches the raw text while it is typed, so this sees the address before the schema trims or
  // completes it.
  const knownDomain = useKnownDomain(form.watch("url"), agentId);
  const { mutateAsync } = useAddWebsiteSource();
  const add = useAddLearnedSource<AddWebsiteSourceValues>({
    agentId,
    // Translates form values for the request: `pages` is a key of `ScanMode` and becomes that
    // mode's depth, and the switch is inverted, so respecting robots.txt (true) is sent as
    // `ignore_robots_txt: false`.
    create: ({ url, pages, autoUpdateInterval, respectRobotsTxt }, agent_ids) =>
      mutateAsync({
        agentId,
        data: {
          max_depth: ScanMode[pages].maxDepth,
          url,
          agent_ids,
          start_learning: true,
          manual_skill_assignment: true,
          sync_interval_days: autoUpdateInterval,
          ignore_robots_txt: !respectRobotsTxt,
        },
      }),
    onCreated: onSourceCreated,
  });

  // Sorts out failures that the user can resolve at the address; `undefined` means that the
  // failure belongs to no field.
  function getFieldErrors(error: unknown) {
    // A conflict means that the website is there already. This is tested first and holds with or
    // without an agent.
    if (isApiError(error) && error.status === HttpStatus.Conflict) return { url: WebsiteText.ALREADY_ADDED };
    const isBlocked = error instanceof SkillsApiError && error.reasonCode === KnowledgeErrorCode.BlockedCloudflare;
    // The advice about a blocked crawler is given only on an agent's page; for the Copilot the
    // same failure yields no field error.
    return isBlocked && agentId ? { url: BLOCKED } : undefined;
  }

  return (
    <FormModal
      form={form}
      title="Add new website"
      submitLabel="Add website"
      submitBlockedReason={autoUpdateProblem}
      onSubmit={add}
      getFieldErrors={getFieldErrors}
      errorMessage="Couldn't add source."
      onClose={onClose}
    >
      <TextField
        control={form.control}
        name="url"
        type="url"
        labelText="Website URL"
        placeholder="https://www.example.com"
        description={knownDomain && WebsiteText.getDomainKnown(knownDomain)}
      />
      <RadioGroupField
        control={form.control}
        name="pages"
        labelText="Pages"
        options={(Object.keys(ScanMode) as ScanMode[]).map((mode) => ({
          value: mode,
          label: ScanMode[mode].label,
          description: <ScanModeDescription mode={mode} />,
        }))}
      />
      <div className={styles.row}>
        <Text bold>Auto update</Text>
        <AutoUpdateSelector
          onChange={(days) => form.setValue("autoUpdateInterval", days, { shouldDirty: true })}
          onError={setAutoUpdateProblem}
        />
      </div>
      <SwitchField
        control={form.control}
        name="respectRobotsTxt"
        labelText="Respect robots.txt"
        description={
          "Prevent the crawler from visiting any paths blocked in your\u00a0site's\u00a0robots.txt\u00a0file."
        }
      />
    </FormModal>
  );
}
