/** A word that was searched. */
export interface SearchTerm {
  query?: string;
}
