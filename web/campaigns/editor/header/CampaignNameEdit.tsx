/*
 * Shows the campaign name as a heading that turns into an input, and writes the name to the form
 * once it is accepted. While the user types, the text lives in the inline edit and is checked on
 * every change; the form's value changes only on saving. An error shows in a tooltip and blocks
 * saving until the text is corrected.
 */
import { useState } from "react";
import { Flex } from "@/design-system/flex/Flex";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { Input } from "@/design-system/input/Input";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Edit } from "@/icons/lib/Edit";
import { useCampaigns } from "../../data/use-campaigns";
import { getCampaignNameError, MAX_CAMPAIGN_NAME_LENGTH } from "../../model/campaign-name";
import { useCampaignForm } from "../form/form-context";
import styles from "./header.module.css";

interface CampaignNameEditProps {
  /**
   * Left out for a new campaign, in which case the name is checked against the whole list.
   */
  currentCampaignId?: string;
  /** The name that a new campaign begins with. What is typed takes its place. */
  suggestedName?: string;
}

export function CampaignNameEdit({ currentCampaignId, suggestedName }: CampaignNameEditProps) {
  const { values, change } = useCampaignForm();
  // Without the campaign itself, so that its own stored name isn't taken for a duplicate.
  const others = useCampaigns().data.filter(({ id }) => id !== currentCampaignId);
  const [error, setError] = useState<string>();

  function save(name: string) {
    // An outside click submits too, so a wrong name is also refused here and the form keeps its
    // last good one.
    if (error) return false;
    // Spaces at the ends are removed only here, as trimming during typing would swallow a space
    // between two words.
    change({ name: name.trim() });
    return true;
  }

  return (
    <InlineEdit
      value={values.name}
      onSave={save}
      disableSave={Boolean(error)}
      showEditButton={false}
      autoSubmitOnOutsideClick
      onEditModeChange={() => setError(undefined)}
      renderView={({ value }) => (
        <Flex alignItems="center" gap="var(--spacing-1)">
          <Heading as="h2" size="xs" className={styles.name} title={value}>
            {value}
          </Heading>
          <Icon source={Edit} size="small" color={DesignToken.ContentBasicSecondary} />
        </Flex>
      )}
      renderEdit={({ value, onChange }) => (
        <Tooltip
          kind="validation"
          placement="right"
          portal
          isVisible={Boolean(error)}
          triggerRenderer={
            <Input
              aria-label="Campaign name"
              className={styles["name-input"]}
              inputSize="sm"
              addMarginBottom={false}
              autoFocus
              maxLength={MAX_CAMPAIGN_NAME_LENGTH}
              error={Boolean(error)}
              value={value}
              onFocus={({ target }) => target.value === suggestedName && target.select()}
              onChange={({ target }) => {
                onChange(target.value);
                // Checks the text from the event, because `value` still holds the text from before
                // this change.
                setError(getCampaignNameError(target.value, others));
              }}
              onKeyDown={(event) => event.key === "Enter" && error && event.preventDefault()}
            />
          }
        >
          {error}
        </Tooltip>
      )}
    />
  );
}
