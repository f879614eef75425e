/*
 * Demos of the skeleton placeholders: an animated list, a still row, and an overlay over real
 * content that a checkbox switches on and off.
 */
import { useState } from "react";
import { Text } from "../text/Text";
import { SkeletonAvatar } from "./SkeletonAvatar";
import { SkeletonOverlay } from "./SkeletonOverlay";
import { SkeletonText } from "./SkeletonText";
import { SkeletonWrapper } from "./SkeletonWrapper";

export function ListOfPeople() {
  // The inner wrapper sets no animation and takes on the outer one's. The second line is half as
  // wide, so 180 gives 90. Widths serve as keys and have to stay distinct.
  return [180, 120, 150].map((width) => (
    <SkeletonWrapper key={width} animated style={{ marginBottom: 16 }}>
      <SkeletonAvatar size={36} />
      <SkeletonWrapper variant="vertical">
        <SkeletonText width={width} />
        <SkeletonText width={width / 2} height={10} />
      </SkeletonWrapper>
    </SkeletonWrapper>
  ));
}

/**
 * Nothing sets animated here, so both placeholders stand still.
 */
export function Still() {
  return (
    <SkeletonWrapper>
      <SkeletonAvatar size={24} square />
      <SkeletonText width="60%" height="var(--spacing-6)" />
    </SkeletonWrapper>
  );
}

export function OverContent() {
  const [isLoading, setIsLoading] = useState(true);
  return (
    <>
      <label>
        <input type="checkbox" checked={isLoading} onChange={(event) => setIsLoading(event.target.checked)} /> Loading
      </label>
      <SkeletonOverlay loading={isLoading} animated style={{ width: 240, marginTop: 12 }}>
        <div style={{ padding: 16, borderRadius: 16, background: "var(--surface-secondary-default)" }}>
          <Text>128 chats since Monday</Text>
        </div>
      </SkeletonOverlay>
    </>
  );
}
