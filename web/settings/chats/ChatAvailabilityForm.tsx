/*
 * Edits two flags of the "core" settings: whether a chat stays a chat when nobody is available,
 * and whether customers see their previous chats. The stored strings become form values, the
 * option cards and the checkbox change those values, and on submit toSettings turns them back into
 * flags. It does so for the edited and the opened values alike, so save receives two objects with
 * the same keys. The checkbox exists only in the ticket card, and select keeps it from leaving a
 * hidden edit behind.
 */
import { useId } from "react";
import { useNavigate } from "react-router";
import { z } from "zod";
import { Button } from "@/design-system/button/Button";
import { CheckboxField, useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { Heading } from "@/design-system/heading/Heading";
import { OptionCard } from "@/design-system/option-card/OptionCard";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { CorePropertyName } from "@/services/configuration/properties/property-names";
import { ChatPreview, TicketPreview } from "./AvailabilityPreviews";
import styles from "./ChatSettings.module.css";
import { useLicenseSettings } from "./use-license-settings";

/**
 * The object is needed at run time, by the schema and the comparisons. The type of the same name
 * is derived from it, so a mode added here reaches both.
 */
const MessagingMode = { Continuous: "continuous", NonContinuous: "non-continuous" } as const;
type MessagingMode = (typeof MessagingMode)[keyof typeof MessagingMode];

const schema = z.object({ messagingMode: z.enum(MessagingMode), customerHistoryEnabled: z.boolean() });
type Values = z.input<typeof schema>;

const { CONTINUOUS_CHAT_WIDGET_ENABLED, CUSTOMER_HISTORY_ENABLED } = CorePropertyName;
/**
 * The settings hold these flags as the strings "1" and "0", not as booleans.
 */
const toFlag = (isOn: boolean) => (isOn ? "1" : "0");

/**
 * A ticket mode with history shown, for example, gives "0" for the widget flag and "1" for the
 * history flag.
 */
const toSettings = ({ messagingMode, customerHistoryEnabled }: Values) => ({
  [CONTINUOUS_CHAT_WIDGET_ENABLED]: toFlag(messagingMode === MessagingMode.Continuous),
  [CUSTOMER_HISTORY_ENABLED]: toFlag(customerHistoryEnabled),
});

/**
 * The cards appear in this order. Preview is a component, not an element, so it is rendered where
 * the card is built. A link of undefined leaves the card without a button.
 */
const OPTIONS = [
  {
    value: MessagingMode.Continuous,
    label: "Keep it a chat",
    Preview: ChatPreview,
    bullets: [
      "Customers can write to you at any time.",
      "Their messages wait in Unassigned until you reply.",
      "They always see their previous chats.",
    ],
    link: undefined,
  },
  {
    value: MessagingMode.NonContinuous,
    label: "Turn it into a ticket",
    Preview: TicketPreview,
    bullets: [
      "Customers leave a message in the offline form.",
      "Each message becomes a ticket.",
      "They get your reply by email.",
    ],
    link: { label: "Edit offline form", to: SettingsPaths.FORMS_OFFLINE },
  },
];

export function ChatAvailabilityForm() {
  const { settings, save } = useLicenseSettings("core");
  // The two flags have different defaults. A missing widget flag counts as "1" and selects the
  // continuous mode, while a missing history flag is not "1" and reads as false.
  const saved: Values = {
    messagingMode:
      (settings[CONTINUOUS_CHAT_WIDGET_ENABLED] ?? "1") === "1"
        ? MessagingMode.Continuous
        : MessagingMode.NonContinuous,
    customerHistoryEnabled: settings[CUSTOMER_HISTORY_ENABLED] === "1",
  };
  const form = useSchemaForm({ schema, saved });
  const { control } = form;
  const mode = useBoundField<Values, MessagingMode>({ control, name: "messagingMode" });
  const navigate = useNavigate();
  // One id does two jobs: it ties the heading to the radio group as its label, and it is the name
  // that the cards share.
  const id = useId();

  function select(value: MessagingMode): void {
    // The continuous card has no history checkbox, so an edit made in the other card would be
    // submitted unseen. With a saved value of true, unticking the box and then choosing the chat
    // card brings true back. shouldDirty makes the form count its changes again with the restored
    // value.
    if (value === MessagingMode.Continuous)
      form.setValue("customerHistoryEnabled", saved.customerHistoryEnabled, { shouldDirty: true });
    mode.onChange(value);
  }

  return (
    <SettingsForm
      form={form}
      logMessage="Failed to save availability settings"
      onSubmit={(values, opened) => save(toSettings(values), toSettings(opened))}
    >
      <div className={styles.block}>
        <div className={styles.heading}>
          <Heading as="h2" size="xs" id={id}>
            When no one is available
          </Heading>
          <LabelInfoTooltip
            aria-label="About chat availability"
            content="None of your agents are accepting chats and your AI Agent is off."
          />
        </div>
        <div role="radiogroup" aria-labelledby={id} className={styles.cards}>
          {OPTIONS.map(({ value, label, Preview, bullets, link }) => {
            const selected = mode.value === value;
            const media = (
              <div className={styles.preview} data-testid={`messaging-mode-preview-${value}`}>
                <Preview />
              </div>
            );
            // The link's button stays disabled until its card is selected, and the checkbox is
            // mounted only while the ticket card is.
            return (
              <OptionCard key={value} name={id} {...{ label, selected, media }} onSelect={() => select(value)}>
                <Text as="ul" size="sm" className={styles.bullets}>
                  {bullets.map((text) => (
                    <li key={text}>{text}</li>
                  ))}
                </Text>
                {link && (
                  <div>
                    <Button size="xs" disabled={!selected} onClick={() => navigate(link.to)}>
                      {link.label}
                    </Button>
                  </div>
                )}
                {selected && value === MessagingMode.NonContinuous && (
                  <CheckboxField control={control} name="customerHistoryEnabled">
                    Show customer’s previous chats
                  </CheckboxField>
                )}
              </OptionCard>
            );
          })}
        </div>
      </div>
    </SettingsForm>
  );
}
