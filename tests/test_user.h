#pragma once
#include "gameserver/account.h"
#include "gameserver/core/database.h"
#include "gameserver/game_server.h"

// A user whom a test controls. They have a session, and can sign in with their email address and `kPassword`.
struct TestUser {
  static constexpr char kPassword[] = "secret7";

  // Creates the user, unless `nickname` belongs to an existing user or collector (a user simulated by the
  // server).
  TestUser(GameServer& server, const QString& nickname) : email(nickname.toLower() + "@example.com") {
    server.WithDatabase([&](Database& db) {
      if (!db.Number("select count(*) from user where nick_name = ?", {nickname}))
        db.Run(
            R"(insert into user (created, nick_name, profile_picture, source, on_boarding_v2,
                 on_boarding_step_count_v2, team_id, fav_team)
               select now(), ?, '{server}/pictures/avatar_1.png', 'Email', 1, 6, id || '', city || ' ' || name
               from team limit 1)",
            {nickname});
      id = db.Text("select id from user where nick_name = ?", {nickname});
      // The server simulates only users without a login.
      if (!db.Number("select count(*) from login where user = ?", {id})) {
        db.Run("update user set email_id = ? where id = ?", {email, id});
        AddEmailLogin(db, id.toInt(), email, kPassword);
      }
      token = StartSession(db, id.toInt())["token"];
    });
  }

  QString id, email;
  std::string token;
};
