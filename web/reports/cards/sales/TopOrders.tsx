/*
 * Lists the top orders of a sales result as a card, each with its number, its total in the
 * result's primary currency and a link to the chat. The orders keep the sequence they have in the
 * result.
 */
import { Text } from "@/design-system/text/Text";
import { formatMoney } from "@/foundation/format/format-money";
import { LinkToArchives } from "@/inbox/chats/archive/LinkToArchives";
import type { SalesResult } from "@/services/reports/reports.types";
import { ChartCard } from "../ChartCard";
import styles from "./Sales.module.css";

/** The largest orders of a result that asked for them, each with the chat that led to it. */
export function TopOrders({ result }: { result: SalesResult }) {
  // Covers both a result without the field and an empty list: the whole card is left out, title
  // included.
  if (!result.top_orders?.length) return null;
  const orders = result.top_orders.map(({ order_id, order_number, total_price, thread_id }) => (
    <li key={order_id} className={styles.orders__order}>
      <Text>Order {order_number}</Text>
      <Text bold className={styles.orders__total}>
        {formatMoney(Number(total_price), result.currencies.primary_currency)}
      </Text>
      <LinkToArchives threadId={thread_id}>View chat</LinkToArchives>
    </li>
  ));
  return <ChartCard title="Top orders" chart={<ol className={styles.orders}>{orders}</ol>} />;
}
