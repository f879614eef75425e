import { range } from "es-toolkit";
import { Flex } from "@/design-system/flex/Flex";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";

/** A list of sources that is loading. */
export const SourcesContentSkeleton = () => (
  <Flex direction="column" alignItems="stretch" gap="16px">
    <Flex gap="12px">
      {range(4).map((tab) => (
        <SkeletonText key={tab} animated width={100} height={20} />
      ))}
    </Flex>
    <TableSkeleton size="large" rows={5} columns={4} withAvatar />
  </Flex>
);
