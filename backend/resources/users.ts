/*
 * Serves the search for colleagues and lets signed-in people read and change their own record. The
 * writes go straight to the object that readerOf returns, and the answers are built from that same
 * object afterwards. Every write except the one for credentials can also clear a numbered switch.
 * The two password routes differ in their condition: credentials first compares the old password,
 * while the other one settles the matter with the sessions.
 */
import type { FastifyInstance } from 'fastify';
import type { UserConfigChange } from '../../src/core/api/account';
import type { MediaImage } from '../../src/core/records/media';
import type { Backend } from '../Backend';
import { findPeople } from '../data/findPeople';
import { changeProfile } from '../data/profileFields';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { isPassword, setPassword } from '../protocol/passwords';
import { forbidden, notFound, ServerError } from '../protocol/ServerError';
import { showConversationLink } from '../show/showConversation';
import { showSessionUser, showUser } from '../show/showUser';

/**
 * Names may come nested in `profile` or flat beside it. If both are sent, a flat one that isn't
 * empty wins.
 */
interface ProfileChange {
  avatar?: MediaImage | null;
  profile?: Record<string, unknown>;
  /** A sign-in that asked for a complete profile sends the fields as they are. */
  firstName?: string;
  lastName?: string;
  'emails.primary'?: string;
  secret?: string;
}

/** Colleagues, and the signed-in user's own profile, settings and password. */
export function users(server: FastifyInstance, { world, sessions, switches }: Backend): void {
  server.get('/api/users', async (request) => {
    readerOf(request);
    const address = addressOf(request);
    const { searchParams } = address;
    const found = findPeople(world, searchParams.get('query'), searchParams.get('filter'));
    return pageOf(found, address, showUser);
  });

  server.get<{ Params: { id: string } }>('/api/users/:id', async (request) => {
    const reader = readerOf(request);
    const { id } = request.params;
    // One's own id and `me` lead to the same session view. Only colleagues get a link to a
    // conversation, since nobody writes to themselves.
    if (id === 'me' || id === reader.id) return showSessionUser(world, reader);
    const person = world.people.get(id);
    if (!person) throw notFound('User');
    return { ...showUser(person), links: { conversation: showConversationLink(world, reader, person) } };
  });

  server.put<{ Params: { id: string }; Body: ProfileChange | null }>('/api/users/:id', async (request) => {
    const reader = readerOf(request);
    if (!['me', reader.id].includes(request.params.id)) throw forbidden('This profile is somebody else’s');
    const { secret, avatar, profile, firstName, lastName, 'emails.primary': email } = request.body ?? {};
    // Spreading an empty string adds nothing, so `firstName: ''` leaves the name alone, while a
    // filled one overrides `profile.firstName`.
    changeProfile(reader, { ...profile, ...(firstName && { firstName }), ...(lastName && { lastName }) });
    if (email) reader.email = email;
    if (secret) setPassword(reader, secret);
    // A new cut has no original; that of the picture stays.
    if (avatar) reader.avatar = { ...reader.avatar, ...avatar };
    // Null removes the picture, and a field that is left out keeps it. This runs after the merge
    // above, so a null in `profile` wins even over an avatar sent beside it.
    if (avatar === null || profile?.avatar === null) reader.avatar = null;
    // The first update in a session that owes a profile enters the person in world.people, where
    // lookups by id find them. Lowering the flag makes this happen once.
    if (request.session?.owesProfile) {
      request.session.owesProfile = false;
      world.people.set(reader.id, reader);
    }
    switches.clear(403010);
    return showSessionUser(world, reader);
  });

  server.put<{ Body: UserConfigChange | null }>('/api/users/me/config', async (request) => {
    const reader = readerOf(request);
    const { acceptedLegalNotification, acceptedDocuments, ...settings } = request.body ?? {};
    if (acceptedLegalNotification) switches.clear(40325);
    // Naming the settings one by one keeps unknown keys of the body out of the stored config.
    const { locale, chatOptOut, preventTracking, signupGroupsActive, tutorialActive, notifications } =
      settings;
    const change = {
      locale,
      chatOptOut,
      preventTracking,
      signupGroupsActive,
      tutorialActive,
      notifications,
    };
    for (const [name, value] of Object.entries(change)) {
      // Undefined means that the client didn't send the setting. False and null are values and are
      // taken over.
      if (value !== undefined) Object.assign(reader.config, { [name]: value });
    }
    const { notificationSettings = {} } = reader.config;
    for (const [section, channels] of Object.entries(settings.notificationSettings ?? {})) {
      const name = section as keyof typeof notificationSettings;
      // Later spreads win: a channel that is sent beats the section's present value, which beats
      // the default true. With `{ email: false }` present, sending `{ push: false }` gives false
      // for both.
      notificationSettings[name] = { push: true, email: true, ...notificationSettings[name], ...channels };
    }
    return reader.config;
  });

  server.put<{ Body: { password?: string } | null }>('/api/users/me/password', async (request, reply) => {
    const reader = readerOf(request);
    setPassword(reader, request.body?.password);
    // Follows setPassword, so if that throws, neither the sessions nor the switch change.
    sessions.settlePassword(reader);
    switches.clear(403042);
    return reply.code(204).send();
  });

  server.put<{ Body: { oldPassword?: string; password?: string } | null }>(
    '/api/users/me/credentials',
    async (request, reply) => {
      const reader = readerOf(request);
      // The new password is set only after the old one has matched the stored hash. A mismatch
      // ends in a 403 that names the field, so a form can show the message beside it.
      if (!(await isPassword(request.body?.oldPassword ?? '', reader.passwordHash))) {
        throw new ServerError(403, {
          type: 'LoginFailedException',
          message: 'The old password is wrong',
          extended: { parameterName: 'oldPassword' },
        });
      }
      setPassword(reader, request.body?.password);
      return reply.code(204).send();
    },
  );
}
