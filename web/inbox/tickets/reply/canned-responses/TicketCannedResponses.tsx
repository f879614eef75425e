/*
 * Renders the canned responses picker of the ticket composer from the state its hook provides.
 * Depending on that state it shows nothing, a notice in place of an empty list, or the picker
 * itself. The notice and the picker share the same settings items and the same close handler.
 */
import { CannedResponsesPicker } from "@/composer/canned-responses/CannedResponsesPicker";
import { CannedResponsesPickerNotice } from "@/composer/canned-responses/CannedResponsesPickerPopover";
import { PickerSettingsItem } from "@/composer/canned-responses/PickerSettingsItem";
import { Switch } from "@/design-system/switch/Switch";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useTicketComposer } from "../ticket-composer-context";
import { useTicketCannedResponses } from "./use-ticket-canned-responses";

export function TicketCannedResponses() {
  const { editorRef } = useTicketComposer();
  const { sortByTeam, ...picker } = useTicketCannedResponses();
  // While the responses load, nothing is drawn although the picker counts as open; the hook
  // handles Escape during that time.
  if (!picker.showCannedResponses || picker.isLoading) return null;

  // `sortByTeam` is undefined unless there are at least two teams, and then the switch is left
  // out.
  const sortingItem = sortByTeam && (
    <PickerSettingsItem
      rightNode={
        <Switch
          size="compact"
          ariaLabel="Toggle sorting by team"
          on={sortByTeam.isOn}
          state={sortByTeam.isPending ? "loading" : "regular"}
          onChange={sortByTeam.toggle}
        />
      }
    >
      Sort responses by team
    </PickerSettingsItem>
  );
  const settingsItems = (
    <>
      {sortingItem}
      <PickerSettingsItem to={SettingsPaths.CANNED_RESPONSES_TICKET}>Manage responses</PickerSettingsItem>
    </>
  );
  // The tags here aren't narrowed by the phrase, so an empty list means there are no responses to
  // offer. Once something is typed after the "#", the picker takes over even with an empty list. A
  // load error is mentioned only when there are no tags to show.
  if (picker.cannedResponsesTags.length === 0 && !picker.searchPhrase) {
    return (
      <CannedResponsesPickerNotice
        {...{ editorRef, settingsItems }}
        text={picker.isLoadingError ? "Couldn't load canned responses" : "No canned responses yet"}
        onClose={picker.handlePickerClose}
      />
    );
  }
  return (
    <CannedResponsesPicker
      editorRef={editorRef}
      items={picker.cannedResponsesTags}
      searchPhrase={picker.searchPhrase}
      settingsItems={settingsItems}
      setShowCannedResponses={picker.setShowCannedResponses}
      onSearchResultsCountChange={picker.handleSearchResultsCountChange}
      onSelectOption={picker.handleSelectOption}
      onClose={picker.handlePickerClose}
    />
  );
}
