/*
 * Shows a chat's uploads as a row of tiles above a summary and a send button, or nothing when
 * there are none. The uploads are read from the store, and only the id of the one being edited is
 * local state. Sending emits an event for the chat, removing deletes the upload's event and
 * releases its preview, and editing writes the new alternative text back to the store, from which
 * the tiles render again.
 */
import styled from "@emotion/styled";
import { useId, useState } from "react";
import { WidgetActionButton } from "../../elements/buttons";
import { Row, Text } from "../../elements/layout";
import { ModalHeading, WidgetModal } from "../../elements/WidgetModal";
import { getUploads } from "../../store/drafts";
import type { EventProperties, WidgetEvent } from "../../store/records.types";
import { useApplicationState, useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { AlternativeTextEditor } from "./AlternativeTextEditor";
import { UploadEntry } from "./UploadEntry";
import { getUploadStatus } from "./upload-status";

const Drawer = styled.div(({ theme }) => ({
  padding: "2px 0 12px",
  borderRadius: theme.borderRadius.xl,
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.lg}`,
}));

/**
 * A list that scrolls sideways also clips at the top and bottom. The 10px of top padding leave
 * room for the remove buttons, which stick out 6px above their tiles.
 */
const Tiles = styled.ul({
  display: "flex",
  gap: 12,
  margin: 0,
  padding: "10px 12px 8px",
  overflowX: "auto",
  listStyle: "none",
  scrollbarWidth: "thin",
});

const Summary = styled(Text)<{ isError: boolean }>(({ theme, isError }) => ({
  ...theme.typography.caption,
  color: isError ? theme.colors.error : theme.colors.secondaryTextColor,
}));

const SendButton = styled(WidgetActionButton)({ flex: "none", width: "auto", minHeight: 32 });

/**
 * Such a file is uploaded and already being sent, so its remove button goes. While `sending` is
 * set but the upload still runs, the button stays.
 */
const isOnItsWay = ({ sending, finished }: EventProperties) => sending && finished;

interface UploadDrawerProps {
  chatId: string;
  uploadEnabled: boolean;
  scrollToBottom: () => void;
}

/** Files wait here, uploading, until the customer sends them. */
export function UploadDrawer({ chatId, uploadEnabled, scrollToBottom }: UploadDrawerProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const titleId = useId();
  const mobile = useApplicationState("mobile");
  const uploads = useWidgetSelector((store) => getUploads(store, chatId));
  // Holds the id, not the upload, so that the editor gets the current properties from the store.
  // Undefined means closed.
  const [editedId, setEditedId] = useState<string>();
  // This return has to stay below all the hooks, since React needs the same hooks on every render.
  if (uploads.length === 0) return null;

  // If the edited upload leaves the store, nothing is found and the modal disappears with it.
  const edited = uploads.find(({ id }) => id === editedId);
  const entries = uploads.map(({ properties }) => properties);
  const { uploadStatus, title } = getUploadStatus(entries, localize);
  // Failed files do not hold up the others: with two finished and one failed, the two make
  // `canSend` true.
  const sendable = entries.filter(({ failed }) => !failed);
  const isSending = sendable.some(({ sending }) => sending);
  // `every` is true for an empty list, so without the length check a drawer holding only failed
  // files could be sent.
  const canSend = uploadEnabled && sendable.length > 0 && sendable.every(({ finished }) => finished);

  // An object URL keeps its file in memory until it is revoked. For a URL of another kind,
  // revoking does nothing.
  function remove({ id, properties: { url } }: WidgetEvent) {
    store.removeEvent(chatId, id);
    if (url) URL.revokeObjectURL(url);
  }

  // The event carries the chat's id, not the files, so its listener has to look the uploads up.
  function send() {
    store.emit("send_file_events", { chatId });
    store.emit("focus_message_box");
    scrollToBottom();
  }

  return (
    <Drawer>
      <Tiles>
        {uploads.map((upload) => (
          <UploadEntry
            key={upload.id}
            upload={upload.properties}
            insistHover={mobile}
            onCancel={isOnItsWay(upload.properties) ? undefined : () => remove(upload)}
            onAlternativeTextEdit={upload.properties.sending ? undefined : () => setEditedId(upload.id)}
          />
        ))}
      </Tiles>
      <Row justify verticalAlign="center" gap={12} style={{ paddingInline: 12 }}>
        <Summary role="status" isError={uploadStatus === "error"}>
          {title}
        </Summary>
        <SendButton disabled={!canSend} pending={isSending} onClick={send}>
          {localize("send_files")}
        </SendButton>
      </Row>
      {edited && (
        <WidgetModal labelledBy={titleId} onClose={() => setEditedId(undefined)}>
          <ModalHeading id={titleId}>{localize("alt_text")}</ModalHeading>
          <AlternativeTextEditor
            {...edited.properties}
            titleId={titleId}
            onAlternativeTextChanged={(alternativeText) => {
              // `AlternativeTextEditor` does not close itself after saving, so the id is reset
              // here.
              store.updateEvent(chatId, edited.id, { properties: { alternativeText } });
              setEditedId(undefined);
            }}
          />
        </WidgetModal>
      )}
    </Drawer>
  );
}
