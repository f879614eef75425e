/** A copy of a business's website with the widget on it, which the demo service prepares. */
export interface WebsiteDemoMock {
  slug: string;
  /** `succeeded`, `failed`, or anything else while it is being prepared. */
  status: string;
  createdAt: string;
  /** Where the copy is, once it has been prepared. */
  mockUrl?: string;
  error?: string;
}
