import type { DragEvent } from "react";
import { kitElement } from "../elements/kit-element";

/** The room around the window, for its shadow. */
const FRAME_MARGIN = 16;

const Frame = kitElement("div", { displayName: "Maximized" })<{ expandToEdge: boolean }>(({ theme, expandToEdge }) => ({
  position: "absolute",
  inset: expandToEdge ? 0 : FRAME_MARGIN,
  display: "flex",
  flexDirection: "column",
  overflow: "hidden",
  ...(!expandToEdge && {
    borderRadius: theme.borderRadius.xxl,
    boxShadow: "0 0 0 1px rgba(0, 0, 0, 0.06), 0 3px 12px rgba(0, 0, 0, 0.18)",
  }),
}));

interface MaximizedContainerProps {
  dir: "ltr" | "rtl";
  isMainViewVisible: boolean;
  showMinimizedButton: boolean;
  expandToEdge: boolean;
  onMinimizeButtonPress: () => void;
  onDragEnter: (event: DragEvent) => void;
}

/** The window of the maximized widget. */
export function MaximizedContainer({ dir, expandToEdge, onDragEnter }: MaximizedContainerProps) {
  return <Frame dir={dir} expandToEdge={expandToEdge} onDragEnter={onDragEnter} />;
}
