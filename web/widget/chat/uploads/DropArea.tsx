/*
 * Covers the chat with a drop target while the store's `dropAreaVisible` is true, and starts an
 * upload for each dropped file. The component clears that flag, when the drag leaves or ends in a
 * drop, but does not set it.
 */
import styled from "@emotion/styled";
import type { DragEvent } from "react";
import { createPortal } from "react-dom";
import { UploadIcon } from "../../elements/icons/widget-icons";
import { useLayers } from "../../elements/LayerRoots";
import { Fade } from "../../elements/Presence";
import { useApplicationState, useLocalize, useWidgetStore } from "../../store/store-context";
import { withAlpha } from "../../theme/colors";
import { sendWidgetFile } from "./send-widget-file";

/**
 * The top `topOffset` pixels stay uncovered. The doubled `&&` raises the specificity, so that
 * `scale: none` wins over a rule with a single class.
 */
const Cover = styled(Fade)<{ topOffset: number }>(({ topOffset }) => ({
  position: "absolute",
  inset: `${topOffset}px 0 0`,
  "&&": { scale: "none" },
}));

/**
 * The shadow fills the corners that the rounding leaves open: a corner lies about 45px from the
 * centre of its 32px arc, and the shadow reaches 48px.
 */
const Target = styled.div(({ theme }) => ({
  ...theme.typography.heading,
  display: "grid",
  placeContent: "center",
  justifyItems: "center",
  gap: 12,
  height: "100%",
  outline: `2px dashed ${theme.colors.quickRepliesColor}`,
  outlineOffset: -16,
  borderRadius: 32,
  background: withAlpha(theme.colors.surface, 0.94),
  boxShadow: `0 0 0 16px ${withAlpha(theme.colors.surface, 0.94)}`,
  color: theme.colors.primaryTextColor,
  // Entering a child would count as leaving the area.
  "& > *": { pointerEvents: "none" },
}));

export function DropArea({ topOffset }: { topOffset: number }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // The cover is rendered into this layer through a portal; until the layer exists, nothing is
  // rendered.
  const { inner } = useLayers();
  const isVisible = useApplicationState("dropAreaVisible");
  const hide = () => store.setApplicationState({ dropAreaVisible: false });

  // A browser allows a drop only where the default of `dragover` is prevented. On the drop itself,
  // the same call keeps the browser from opening the file.
  function accept(event: DragEvent) {
    event.preventDefault();
    event.stopPropagation();
  }

  // A drop fires no `dragleave`, so the cover has to be hidden here as well.
  function drop(event: DragEvent) {
    accept(event);
    for (const file of event.dataTransfer.files) sendWidgetFile(store, file, "drag");
    hide();
  }

  return (
    inner &&
    createPortal(
      <Cover in={isVisible} duration={300} topOffset={topOffset}>
        <Target onDragOver={accept} onDragLeave={hide} onDrop={drop}>
          <UploadIcon size={40} />
          <span>{localize("drop_files_here")}</span>
        </Target>
      </Cover>,
      inner,
    )
  );
}
