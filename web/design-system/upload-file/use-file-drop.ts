import { type DragEvent, useRef, useState } from "react";

const hasFiles = ({ dataTransfer }: DragEvent) => dataTransfer.types.includes("Files");

/** For an element that files can be dropped on. */
export function useFileDrop(onDrop: (files: File[]) => void, disabled = false) {
  const [isOver, setIsOver] = useState(false);
  // `dragenter` on a child fires before `dragleave` on its parent, so count the depth.
  const depth = useRef(0);
  const change = (step: 1 | -1) => {
    depth.current += step;
    setIsOver(depth.current > 0);
  };
  if (disabled) return { isOver: false, dropProps: {} };
  return {
    isOver,
    dropProps: {
      onDragEnter: (event: DragEvent) => hasFiles(event) && change(1),
      onDragLeave: (event: DragEvent) => hasFiles(event) && change(-1),
      onDragOver: (event: DragEvent) => hasFiles(event) && event.preventDefault(),
      onDrop(event: DragEvent) {
        if (!hasFiles(event)) return;
        event.preventDefault();
        depth.current = 0;
        setIsOver(false);
        onDrop([...event.dataTransfer.files]);
      },
    },
  };
}
