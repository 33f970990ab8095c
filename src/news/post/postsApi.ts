import { PostsApi } from '../../core/requests/clients/PostsApi';

/** The client of the news. */
export const postsApi = new PostsApi();
