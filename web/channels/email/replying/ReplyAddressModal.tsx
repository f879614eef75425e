/*
 * Renders the dialog that creates a reply address or edits an existing one; whether addressID is
 * given decides which. useReplyAddressForm supplies the form, its options and the item being
 * edited. On submit, save hands the values to the actions of useReplyAddressActions, which update
 * the teams and, for a new address on a connected domain, create a record first. The settings
 * store links this dialog to two others: the verify reminder after a creation, and the domain
 * dialog reached from the domain picker.
 */
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { MultiPickerField, PickerField, TextField } from "@/design-system/form/bound-fields";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Icon } from "@/design-system/icon/Icon";
import { Input } from "@/design-system/input/Input";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { noop } from "@/foundation/async/noop";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { trackAddModalOpened, trackCreated, trackEdited } from "../email-analytics";
import styles from "./ReplyAddress.module.css";
import { useReplyAddressActions } from "./use-reply-address-actions";
import { DEFAULT_DOMAIN_KEY, type ReplyAddressValues, useReplyAddressForm } from "./use-reply-address-form";

/**
 * Each entry is spread into FormModal as props, so its keys must keep the names of that
 * component's props.
 */
const TEXTS = {
  create: {
    title: "Add reply address",
    submitLabel: "Create address",
    successMessage: "Reply address created.",
    errorMessage: "Reply address not created.",
  },
  edit: {
    title: "Edit reply address",
    submitLabel: "Update",
    successMessage: "Reply address updated.",
    errorMessage: getUnsavedMessage("reply address", "Reply address not updated."),
  },
};

export function ReplyAddressModal({ addressID, onClose }: { addressID?: string; onClose: () => void }) {
  const { form, item, isEditing, isUnverified, isUsingDefaultDomain, licenseId, domainOptions, teamOptions } =
    useReplyAddressForm(addressID);
  const { addReplyAddress, checkDisplayName, editReplyAddress } = useReplyAddressActions();
  const openVerifyReminderModal = useSettingsStore((state) => state.replyAddresses.openVerifyReminderModal);
  const openConnectModal = useSettingsStore((state) => state.domains.openConnectModal);
  const navigate = useNavigate();

  /** A failure closes the dialog too: part of the change may have been saved, and the table shows which. */
  async function save(
    { displayName, emailPrefix, selectedDomain, selectedTeamIds: teamIds }: ReplyAddressValues,
    opened: ReplyAddressValues,
  ) {
    if (item) {
      // This runs before anything is tracked or saved. If it throws, the edit is not sent and
      // onClose is not called, because finally is attached only to the promise of
      // editReplyAddress.
      checkDisplayName(item, opened.displayName, displayName);
      trackEdited("reply-address");
      return editReplyAddress(item, { teamIds, displayName }).finally(onClose);
    }
    trackCreated("reply-address");
    // The picker needs a key for the default domain, but the action expects undefined. So
    // "default" becomes undefined, addReplyAddress creates no record and returns null, and the
    // chosen teams are saved with a null replyAddressID.
    const selectedDomainId = selectedDomain === DEFAULT_DOMAIN_KEY ? undefined : selectedDomain;
    // onClose has to run before the reminder opens, as the tab shows one modal at a time and a
    // later close would dismiss the reminder. A rejected request still closes the dialog, but it
    // leaves save here, so no reminder follows.
    const created = await addReplyAddress({ displayName, emailPrefix, selectedDomainId, teamIds }).finally(onClose);
    if (created && !created.verified) openVerifyReminderModal();
  }

  // Closes this dialog before leaving, then opens the connect dialog of the domains settings. The
  // result of navigate is not awaited.
  function connectDomain() {
    trackAddModalOpened("domain", "reply_address_modal");
    onClose();
    void navigate(SettingsPaths.EMAIL_DOMAINS);
    openConnectModal();
  }

  // With the default domain chosen, the prefix is a disabled input showing the license ID. It is
  // not bound to the form, and addReplyAddress ignores emailPrefix in that case. Prefix and domain
  // are locked while editing, since editReplyAddress changes only teams and display name.
  // teamOptions is undefined unless there are several teams, which hides the team picker. onDone
  // does nothing because save closes the dialog itself.
  return (
    <FormModal
      {...TEXTS[isEditing ? "edit" : "create"]}
      form={form}
      size="medium"
      submitWhen="valid"
      onSubmit={save}
      onDone={noop}
      onClose={onClose}
    >
      {isUnverified && (
        <Alert kind="warning" title="Reply address isn't verified">
          Set up email forwarding from this address to Ruxo App to use it in ticketing.
        </Alert>
      )}
      <TextField
        control={form.control}
        name="displayName"
        labelText="Display name"
        labelAdornment={<LabelInfoTooltip content={'This is the name customers will see in the "From" field.'} />}
        placeholder="Set a display name, e.g., company name"
        autoComplete="off"
      />
      <div className={styles.address}>
        {isUsingDefaultDomain ? (
          <Input labelText="Email prefix" value={String(licenseId)} disabled />
        ) : (
          <TextField
            control={form.control}
            name="emailPrefix"
            labelText="Email prefix"
            placeholder="Enter email prefix"
            autoComplete="off"
            disabled={isEditing}
          />
        )}
        <PickerField
          control={form.control}
          name="selectedDomain"
          labelText="Domain"
          placeholder="Select domain"
          options={domainOptions}
          searchMode="never"
          hideClearButton
          disabled={isEditing}
          footerItem={{
            leftNode: <Icon source={Add} size="small" />,
            children: "Connect domain",
            onClick: connectDomain,
          }}
        />
      </div>
      {teamOptions && (
        <MultiPickerField
          control={form.control}
          name="selectedTeamIds"
          labelText="Teams using this reply address to communicate:"
          description="These teams will reply to tickets from this email address."
          placeholder="Search teams"
          searchMode="always"
          options={teamOptions}
        />
      )}
    </FormModal>
  );
}
