/*
 * Makes the sales conversion call available as a cached report query.
 */
import { createReportQuery } from "./create-report-query";
import { getSalesConversion } from "./sales.instance";

export const salesConversionQuery = createReportQuery("sales-conversion", getSalesConversion);
