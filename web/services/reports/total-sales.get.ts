import { createAssociatedReportQuery } from "./create-report-query";
import { getTotalSales } from "./sales.instance";

/** The sales that followed chats with teammates and AI agents. */
export const totalSalesQuery = createAssociatedReportQuery("total-sales", getTotalSales);
