/*
 * Edits three chat timeouts, each a number of minutes in which 0 means off. The stored settings
 * are read into one form, each TimeoutSetting row is bound to one of its fields, and submit maps
 * both the edited and the opened values back to setting names for save. Without the permission to
 * manage chat rules the rows are disabled and a notice replaces the description.
 */
import { clamp } from "es-toolkit";
import { useRef, useState } from "react";
import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { selectWhole } from "@/design-system/focus/select-whole";
import { type Binding, useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { NumericInput } from "@/design-system/numeric-input/NumericInput";
import { SettingsForm } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { plural } from "@/foundation/format/numbers";
import { ChatsPropertyName } from "@/services/configuration/properties/property-names";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import styles from "./ChatSettings.module.css";
import { useLicenseSettings } from "./use-license-settings";

/**
 * OFF lies outside the range from MIN to MAX, so a single number tells both whether a timeout is
 * on and how long it is.
 */
const [OFF, MIN, MAX] = [0, 1, 60];
const { TRANSFER_CHAT_AFTER_MIN, CHAT_INACTIVE_AFTER_MIN, ARCHIVE_CHAT_AFTER_MIN } = ChatsPropertyName;

/** In minutes. The inputs keep them in range. */
const schema = z.object({
  transferChatTimeout: z.number(),
  markChatAsInactiveTimeout: z.number(),
  closeChatTimeout: z.number(),
});
type Values = z.input<typeof schema>;

const toSettings = (values: Values) => ({
  [TRANSFER_CHAT_AFTER_MIN]: values.transferChatTimeout,
  [CHAT_INACTIVE_AFTER_MIN]: values.markChatAsInactiveTimeout,
  [ARCHIVE_CHAT_AFTER_MIN]: values.closeChatTimeout,
});

/**
 * Binding brings the form control and the field name, which the row passes on to useBoundField
 * untouched.
 */
interface TimeoutSettingProps extends Binding<Values, number> {
  condition: string;
  action: string;
  disabled: boolean;
}

function TimeoutSetting({ condition, action, disabled, ...binding }: TimeoutSettingProps) {
  const { value, onChange } = useBoundField<Values, number>(binding);
  // Holds the last number from before the row was switched off. It is a ref because nothing on
  // screen depends on it. A row that starts at 0 has nothing to remember, so switching it on gives
  // 1 minute.
  const remembered = useRef(MIN);
  // The box may be empty while the user replaces its number.
  const [isBlank, setIsBlank] = useState(false);
  // Derived from the form value and not kept as state, so a form reset also moves the checkbox.
  const isOn = value > OFF;

  // At 15 minutes, the first click stores 15 and sets the field to 0, and the next click brings 15
  // back.
  function toggle(): void {
    if (isOn) remembered.current = value;
    onChange(isOn ? OFF : remembered.current);
  }

  // The form gets a whole number from 1 to 60 whatever is typed: "90" gives 60, "7.9" gives 7,
  // "-5" gives 1. Empty text gives 1 as well, but isBlank keeps the box empty until blur, when the
  // 1 appears.
  function type(text: string): void {
    setIsBlank(text === "");
    onChange(clamp(Math.trunc(Number(text)) || MIN, MIN, MAX));
  }

  // The number box is mounted only while the timeout is on, so autoFocus takes effect when the box
  // appears after a click.
  return (
    <div className={styles.timeout}>
      <Checkbox checked={isOn} disabled={disabled} onChange={toggle}>
        {condition}
        <strong>{action}</strong>
        {isOn && " after"}
      </Checkbox>
      {isOn && (
        <div className={styles.minutes}>
          <NumericInput
            autoFocus={isChoiceClicked()}
            aria-label={`Minutes to ${action}`}
            inputSize="sm"
            min={MIN}
            max={MAX}
            disabled={disabled}
            value={isBlank ? "" : String(value)}
            onChange={type}
            onBlur={() => setIsBlank(false)}
            {...selectWhole}
          />
          <Text>{plural(value, "minute", "minutes")}</Text>
        </div>
      )}
    </div>
  );
}

export function ChatTimeoutForm() {
  const disabled = !usePermission(Permission.ManageChatBasicRules);
  const { settings, save } = useLicenseSettings("chats");
  // Settings may be strings, numbers or missing. Number(undefined) is NaN, which falls back to 0,
  // so a timeout that was never stored shows as off.
  const read = (name: string) => Number(settings[name]) || OFF;
  const form = useSchemaForm({
    schema,
    saved: {
      transferChatTimeout: read(TRANSFER_CHAT_AFTER_MIN),
      markChatAsInactiveTimeout: read(CHAT_INACTIVE_AFTER_MIN),
      closeChatTimeout: read(ARCHIVE_CHAT_AFTER_MIN),
    },
  });
  // Shared by the three rows, so they write to one form and are enabled or disabled together.
  const row = { control: form.control, disabled };

  return (
    <SettingsForm
      form={form}
      logMessage="Failed to save chat timeout settings:"
      onSubmit={(values, opened) => save(toSettings(values), toSettings(opened))}
    >
      <div className={styles.block}>
        {disabled ? (
          <Alert kind="info">Only admins can edit Chat timeout.</Alert>
        ) : (
          <Text className={styles.description}>Choose what happens when a chat has no activity.</Text>
        )}
        <div className={styles.timeouts}>
          <TimeoutSetting
            {...row}
            name="transferChatTimeout"
            condition="If no teammate replies to a new chat, "
            action="transfer to another teammate"
          />
          <TimeoutSetting
            {...row}
            name="markChatAsInactiveTimeout"
            condition="If no new messages are sent, "
            action="mark chat as inactive"
          />
          <TimeoutSetting
            {...row}
            name="closeChatTimeout"
            condition="If no new messages are sent, "
            action="close chat"
          />
        </div>
      </div>
    </SettingsForm>
  );
}
