/** The profile fields that every branch has; their labels are texts of the client. */
export const systemProfileFields = [
  'firstName',
  'lastName',
  'avatar',
  'department',
  'location',
  'position',
  'phoneNumber',
  'publicEmailAddress',
] as const;
