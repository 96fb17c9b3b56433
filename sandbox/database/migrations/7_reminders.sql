-- The app always sends this column.
alter table user_notification_settings alter enabled drop default;
