/*
 * Renders the display name and reply address fields that a team form embeds, bound to the form
 * through the control it passes in. The picker offers the saved reply addresses plus the default
 * inbox address, which has no record and so goes by a key of its own. The form holds that key or a
 * record ID, and toReplyAddressID converts it when the team is saved.
 */
import type { ReactNode } from "react";
import type { FieldPathByValue, FieldValues } from "react-hook-form";
import { classNames } from "@/design-system/class-names";
import { type Binding, TextField, useBoundField } from "@/design-system/form/bound-fields";
import { Picker } from "@/design-system/picker/Picker";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { defaultInboxAddress } from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import styles from "./ReplyAddress.module.css";

/**
 * This marks the default address inside the form only. Pass the value through toReplyAddressID
 * before storing it on a team, which expects null there.
 */
export const DEFAULT_EMAIL_KEY = "default-email";
const DISPLAY_NAME_HINT =
  "The display name is what the recipients see as the sender's name in their inbox, not just the email address.";

interface ReplyFields extends FieldValues {
  replyName: string;
  replyAddressId: string;
}

/** Turns the row's `replyAddressId` into a team's `replyAddressID`. */
export const toReplyAddressID = (key: string): string | null => (key && key !== DEFAULT_EMAIL_KEY ? key : null);

interface ReplyAddressRowProps<Values extends ReplyFields> extends Pick<Binding<Values, string>, "control"> {
  displayNamePlaceholder?: string;
  displayNameDescription?: ReactNode;
  isCompact?: boolean;
}

/** The display name and the reply address, for the form of a ticketing team. */
export function ReplyAddressRow<Values extends ReplyFields>({
  control,
  displayNamePlaceholder = "Set a display name, e.g., company name",
  displayNameDescription,
  isCompact = false,
}: ReplyAddressRowProps<Values>) {
  // TypeScript can't prove that a literal name is a path of the generic Values, hence the casts
  // below. The ReplyFields constraint ensures that both fields exist as strings.
  type TextPath = FieldPathByValue<Values, string>;
  const license = useOrganizationLicense();
  const options = [
    ...replyAddresses.useSuspenseAll().map(({ ID, email }) => ({ key: ID, name: email })),
    { key: DEFAULT_EMAIL_KEY, name: defaultInboxAddress(license) },
  ];
  // An empty value is displayed as the default address without being written to the form; only a
  // selection writes the key. An ID that matches no option leaves the picker with nothing
  // selected.
  const address = useBoundField<Values, string>({ control, name: "replyAddressId" as TextPath });

  return (
    <div className={classNames(styles["reply-address__row"], isCompact && styles["reply-address__row--compact"])}>
      <TextField
        control={control}
        name={"replyName" as TextPath}
        labelText="Display name"
        labelAdornment={<LabelInfoTooltip aria-label="About display name" content={DISPLAY_NAME_HINT} />}
        placeholder={displayNamePlaceholder}
        description={displayNameDescription}
        data-1p-ignore
      />
      <Picker
        labelText="Reply address"
        options={options}
        selected={options.filter(({ key }) => key === (address.value || DEFAULT_EMAIL_KEY))}
        onSelect={(chosen) => address.onChange(chosen?.[0]?.key ?? DEFAULT_EMAIL_KEY)}
        listFullWidth
        hideClearButton
      />
    </div>
  );
}
