import { type ComponentProps, createContext, memo, type ReactNode, useContext } from "react";
import { Virtuoso } from "react-virtuoso";

/** What the rows and the footer show. The list itself doesn't depend on it. */
const ContentContext = createContext<{ renderRow: (id: string) => ReactNode; footer: ReactNode }>({
  renderRow: () => null,
  footer: null,
});

function Row({ id }: { id: string }) {
  return useContext(ContentContext).renderRow(id);
}

const getKey = (_: number, id: string) => id;
const renderItem = (_: number, id: string) => <Row id={id} />;
const STYLE = { background: "var(--surface-primary-default)" };
const COMPONENTS = { Footer: () => useContext(ContentContext).footer };

/** The library measures every row whenever it renders, and a click changes only the selection. */
const List = memo(Virtuoso) as typeof Virtuoso;

interface VirtualRowsProps extends Omit<ComponentProps<typeof Virtuoso<string>>, "data" | "itemContent"> {
  ids: string[];
  renderRow: (id: string) => ReactNode;
  footer?: ReactNode;
}

/** The virtual list of an inbox column. Keep its other props stable from one selection to the next. */
export function VirtualRows({ ids, renderRow, footer, ...list }: VirtualRowsProps) {
  return (
    <ContentContext value={{ renderRow, footer }}>
      <List
        {...list}
        data={ids}
        computeItemKey={getKey}
        itemContent={renderItem}
        components={COMPONENTS}
        style={STYLE}
        tabIndex={-1}
      />
    </ContentContext>
  );
}
