/*
 * Fills in for the questions table with five placeholder rows and three columns.
 */
import { TableSkeleton } from "@/design-system/list/TableSkeleton";

export const KnowledgeGapsTableSkeleton = () => <TableSkeleton rows={5} columns={3} size="large" />;
