/**
 * Addresses that show their pages with the seeded data of the panel's default user, sorted by route.
 * A page that needs no query stands here bare.
 */
export const examples: string[] = ["/pages/about/about"];
