import { type ReactNode, type RefObject, useEffect, useEffectEvent, useMemo, useState } from "react";
import { CannedResponseList } from "./CannedResponseList";
import { CannedResponsesBottomBar } from "./CannedResponsesBottomBar";
import { CannedResponsesPickerPopover } from "./CannedResponsesPickerPopover";
import { CannedResponseTagList } from "./CannedResponseTagList";
import { type CannedResponseTagGroup, filterTags, getTagKey } from "./canned-response-tags";

export interface CannedResponsesPickerProps {
  /** In the order to show them. */
  items: CannedResponseTagGroup[];
  /** What was typed after "#". */
  searchPhrase: string;
  /** The editor's container, which the picker floats above. */
  editorRef: RefObject<HTMLElement | null>;
  /** `PickerSettingsItem` rows. */
  settingsItems?: ReactNode;
  addCannedResponseButton?: ReactNode;
  className?: string;
  onSelectOption: (searchPhrase: string, text: string, id: string) => void;
  /** Escape, or a press outside. */
  onClose: () => void;
  /** Called with false when no tag matches. */
  setShowCannedResponses?: (isShown: boolean) => void;
  onSearchResultsCountChange?: (count: number) => void;
}

/** Lists the tags of the canned responses, and the responses of the tag that is opened. */
export function CannedResponsesPicker(props: CannedResponsesPickerProps) {
  const { items, searchPhrase, editorRef, className, onClose, onSelectOption } = props;
  const tags = useMemo(() => filterTags(items, searchPhrase), [items, searchPhrase]);
  const [openKey, setOpenKey] = useState<string>();
  const [lastOpenedKey, setLastOpenedKey] = useState<string>();
  const openTag = tags.find((tag) => getTagKey(tag) === openKey);
  const editorRoot = editorRef.current?.querySelector<HTMLElement>('[contenteditable="true"]') ?? null;

  function open(tag: CannedResponseTagGroup): void {
    setOpenKey(getTagKey(tag));
    setLastOpenedKey(getTagKey(tag));
  }

  // The picker may mount with letters already typed, which count as a phrase that has grown.
  const [previousPhrase, setPreviousPhrase] = useState("");
  if (previousPhrase !== searchPhrase) {
    setPreviousPhrase(searchPhrase);
    const [onlyTag] = tags.length === 1 ? tags : [];
    if (onlyTag && searchPhrase.length > previousPhrase.length) open(onlyTag);
    else if (!openTag) {
      setOpenKey(undefined);
      setLastOpenedKey(undefined);
    } else if (tags.length > 1 && searchPhrase.length < previousPhrase.length) setOpenKey(undefined);
  }

  const reportCount = useEffectEvent((count: number) => {
    props.onSearchResultsCountChange?.(count);
    if (count === 0) props.setShowCannedResponses?.(false);
  });
  useEffect(() => reportCount(tags.length), [tags.length]);

  if (tags.length === 0) return null;
  return (
    <CannedResponsesPickerPopover editorRef={editorRef} className={className} onClose={onClose}>
      {openTag ? (
        <CannedResponseList
          key={openKey}
          tag={openTag}
          editorRoot={editorRoot}
          onSelect={({ text, id }) => onSelectOption(searchPhrase, text, id)}
          onBack={() => setOpenKey(undefined)}
        />
      ) : (
        <>
          <CannedResponseTagList {...{ tags, searchPhrase, editorRoot }} initialKey={lastOpenedKey} onOpen={open} />
          <CannedResponsesBottomBar addButton={props.addCannedResponseButton} settingsItems={props.settingsItems} />
        </>
      )}
    </CannedResponsesPickerPopover>
  );
}
