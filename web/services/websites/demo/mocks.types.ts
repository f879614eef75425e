/** A copy of a business's website with the widget on it, which the demo service prepares. */
export interface WebsiteDemoMock {
  slug: string;
  /** `succeeded`, `failed`, or anything else while it is being prepared. */
  status: string;
  url?: string;
}
